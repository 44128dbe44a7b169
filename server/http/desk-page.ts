import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { type Language, type Message, Refusal, textIn } from '../base/refusal.ts';
import { deeds, deskOf, deskPath, ownToken } from '../live/desk.ts';
import { formOf } from './bodies.ts';
import { deskContent, roomChoice } from './desk-content.ts';
import { deskLook as look } from './desk-look.ts';
import { sendScript } from './page-script.ts';
import { sendPlainPage } from './plain-page.ts';

const title: Message = ['讲师台', '講師台', "The teacher's desk"];
const longest = 20_000;

/** Read as they are: the teacher's browser runs the same links as the phones. */
const scripts: Record<string, string> = {
  'desk.js': 'desk-script.ts',
  'peer-links.js': '../../src/app/utils/peer-links.ts',
};

/** Stands in for the teacher's side of a live room. False for other addresses. */
export async function answerDesk(
  world: World,
  request: IncomingMessage,
  response: ServerResponse,
  { pathname }: URL,
): Promise<boolean> {
  const path = deskPath(world);
  if (!pathname.startsWith(path)) return false;
  const [first = '', what] = pathname.slice(path.length).split('/');
  const script = Object.hasOwn(scripts, first) ? scripts[first] : undefined;
  if (script) return sendScript(response, script);
  const desk = deskOf(world, Number(first) || 0);
  if (!desk) {
    sendPlainPage(request, response, title, (language) => roomChoice(world, language), { look });
    return true;
  }
  if (what === 'token') {
    response.writeHead(200, { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' });
    response.end(JSON.stringify(ownToken(desk)));
    return true;
  }
  const said = request.method === 'POST' ? await formOf(request, longest) : undefined;
  const complaint = said && obey(desk, said);
  const contentIn = (language: Language) => {
    const present = deskOf(world, Number(first)) ?? desk;
    return deskContent(present, language, complaint ? textIn(language, complaint) : '');
  };
  const running = ['/socket.io/socket.io.min.js', `${path}desk.js`];
  sendPlainPage(request, response, title, contentIn, { scripts: running, look });
  return true;
}

function obey(desk: NonNullable<ReturnType<typeof deskOf>>, said: URLSearchParams): Message | undefined {
  const [deed = '', id = ''] = (said.get('do') ?? '').split(' ');
  try {
    if (Object.hasOwn(deeds, deed)) deeds[deed]?.(desk, { id: Number(id) || 0, text: said.get('text') ?? '' });
    return undefined;
  } catch (reason) {
    if (!(reason instanceof Refusal)) throw reason;
    return reason.texts;
  }
}
