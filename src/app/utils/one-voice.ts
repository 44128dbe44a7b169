import { isMultiple } from './utils';

const begins = 'soundbegins';
/** Players that don't stand in the document. */
const outside = new Set<HTMLMediaElement>();

/** In a live room several people speak at once, and a silent film disturbs nobody. */
const isSpeech = ({ muted, srcObject }: HTMLMediaElement) => !muted && !srcObject;

/** A host application shows each page in a web view of its own, and those below go on sounding. */
let otherViews: BroadcastChannel | undefined;

function silenceOthers(speaker: EventTarget | null): void {
  if (!(speaker instanceof HTMLMediaElement) || !isSpeech(speaker)) return;
  silenceAllBut(speaker);
  otherViews?.postMessage(begins);
}

function silenceAllBut(speaker?: HTMLMediaElement, isSpared = (_: HTMLMediaElement) => false): void {
  const sounds = [...document.querySelectorAll<HTMLMediaElement>('video, audio'), ...outside];
  for (const sound of sounds)
    if (sound !== speaker && !sound.paused && isSpeech(sound) && !isSpared(sound)) sound.pause();
  document.dispatchEvent(new CustomEvent(begins, { detail: speaker }));
}

/** From now on whatever begins to sound lets the rest fall silent, on whatever page it stands. */
export function letOneSpeak(): void {
  document.addEventListener('play', ({ target }) => silenceOthers(target), true);
  if (!isMultiple()) return;
  otherViews = new BroadcastChannel(begins);
  otherViews.onmessage = () => silenceAllBut();
}

/**
 * For what covers the whole screen, and with it the buttons that could stop a sound. A live stream has none, and would not
 * begin again by itself: it goes on.
 */
export function hush(): void {
  silenceAllBut(undefined, (sound) => sound.matches('video:not([controls])'));
}

/** For a player that no page has in its template. */
export function joinVoices(player: HTMLMediaElement): void {
  player.addEventListener('play', () => {
    outside.add(player);
    silenceOthers(player);
  });
  player.addEventListener('pause', () => outside.delete(player));
}

/** Hears of every other voice, also for what is only about to sound. It ends with the signal. */
export function whenOthersSpeak(own: HTMLMediaElement, react: () => void, signal: AbortSignal): void {
  document.addEventListener(begins, (event) => (event as CustomEvent).detail !== own && react(), { signal });
}
