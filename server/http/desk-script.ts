/* What the teacher's desk does in the browser. It is served without its types, and loaded as a module. */
import type { RtcJoinToken } from '../../contract/live/actions.ts';
import type { ChannelLine, ChannelLinks } from '../../contract/live/signals.ts';

type Line = ChannelLine & { on: (event: 'connect', hear: () => void) => unknown };
type LinksClass = new (line: Line, changed: (peers: { media: MediaStream }[]) => void) => ChannelLinks;
declare const io: (address: string, options: object) => Line;

const everySoOften = 2000;
const here = location.href.replace(/\/$/, '');

/** Forms change the page in its place: another page would cut the teacher off. */
async function renew(said?: URLSearchParams): Promise<void> {
  const answer = await fetch(here, said ? { method: 'POST', body: said } : {});
  const fresh = new DOMParser().parseFromString(await answer.text(), 'text/html').querySelector('main');
  const shown = document.querySelector('main');
  if (fresh && shown && fresh.innerHTML !== shown.innerHTML) shown.innerHTML = fresh.innerHTML;
}

document.addEventListener('submit', (event) => {
  event.preventDefault();
  const { target, submitter } = event;
  const fields = new FormData(target as HTMLFormElement, submitter) as unknown as Iterable<[string, string]>;
  void renew(new URLSearchParams([...fields])).then(() => {
    if (!document.querySelector('[role=alert]')) (target as HTMLFormElement).reset();
  });
});
setInterval(() => void renew().catch(() => undefined), everySoOften);

let links: Promise<ChannelLinks> | undefined;

async function join(): Promise<ChannelLinks> {
  const loaded = (await import(new URL('peer-links.js', here).href)) as { PeerLinks: LinksClass };
  // Before the line is opened, or it may stand before anybody listens.
  const token = (await (await fetch(`${here}/token`)).json()) as RtcJoinToken & { uid: string };
  const line = io('/rtc', { transports: ['websocket'] });
  const voices = new Map<MediaStream, HTMLAudioElement>();
  const made = new loaded.PeerLinks(line, (peers) => {
    for (const { media } of peers) {
      if (!voices.has(media)) voices.set(media, Object.assign(new Audio(), { srcObject: media, autoplay: true }));
    }
  });
  line.on('connect', () => line.emit('join', { ...token, secret_key: '', publishes: made.publishes }));
  await new Promise<void>((joined) => line.on('there', () => joined()));
  return made;
}

const sources = {
  microphone: () => navigator.mediaDevices.getUserMedia({ audio: true }),
  camera: () => navigator.mediaDevices.getUserMedia({ video: { width: 640, height: 360 } }),
  screen: () => navigator.mediaDevices.getDisplayMedia({ video: true }),
};
type Source = keyof typeof sources;
const running = new Map<Source, MediaStream>();
const buttons = [...document.querySelectorAll<HTMLButtonElement>('[data-shows]')];

async function show(source: Source): Promise<void> {
  const peers = await (links ??= join());
  const kind = source === 'microphone' ? 'audio' : 'video';
  const ends = (kind === 'audio' ? ['microphone'] : ['camera', 'screen']) as Source[];
  const stream = running.has(source) ? undefined : await sources[source]();
  for (const one of ends) {
    running
      .get(one)
      ?.getTracks()
      .forEach((track) => track.stop());
    running.delete(one);
  }
  if (stream) running.set(source, stream);
  await peers.publish(kind, stream?.getTracks()[0] ?? null, source === 'microphone' ? '' : source);
  const picture = document.querySelector('video');
  if (picture && kind === 'video') Object.assign(picture, { srcObject: stream ?? null, hidden: !stream });
  for (const button of buttons) button.ariaPressed = String(running.has(button.dataset['shows'] as Source));
}

for (const button of buttons) {
  button.onclick = () => void show(button.dataset['shows'] as Source).catch((reason: unknown) => alert(String(reason)));
}
