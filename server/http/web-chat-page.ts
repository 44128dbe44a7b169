/*
 * Renders a conversation as one HTML page and takes what is typed into its form. The key in the
 * path leads to a visit, which says who is speaking, to which institution and in which chat.
 * talkOf then works in a fixed order: send what was said, clear the unread mark, fetch the latest
 * messages, render. Sending and fetching go through the wmsg handlers with a Call made for the
 * visitor, so their refusals hold here too and come back as text above the input.
 */
import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { ChatMessage } from '../../contract/wchat/wmsg.ts';
import { wmsg } from '../../contract/wchat/wmsg.ts';
import { Call, type World } from '../base/call.ts';
import { type Language, type Message, Refusal, textIn } from '../base/refusal.ts';
import { escaped } from '../base/texts.ts';
import { type Visit, visitWith, webChatPath } from '../institution/web-chat.ts';
import { markAllRead } from '../wchat/read-marks.ts';
import { wmsgHandlers } from '../wchat/wmsg.ts';
import { formOf } from './bodies.ts';
import { sendScript } from './page-script.ts';

/**
 * Handed to formOf as its limit. The text field takes 2000 characters; in Chinese each becomes
 * nine once percent-encoded, which makes 18,000 and leaves room for request_id.
 */
const longest = 20_000;
const scriptName = 'script.js';
const languages: readonly string[] = ['zh_CN', 'zh_TW', 'en_US'] satisfies Language[];

const title: Message = ['在线客服', '線上客服', 'customer service'];
const welcome: Message = [
  '你好，有什么可以帮你？回复也会出现在你的聊天里。',
  '你好，有什麼可以幫你？回覆也會出現在你的聊天裡。',
  'Hello, how can we help? You can find our answers in your chats, too.',
];
const ended: Message = [
  '这个对话已经失效，请回到应用重新打开',
  '這個對話已經失效，請回到 App 重新開啟',
  'This conversation has expired. Please open it again in the app.',
];
/**
 * Stands unescaped in a double-quoted attribute of the form, so no translation may contain a
 * double quote.
 */
const lost: Message = ['没有发送出去，请再试一次', '沒有傳送出去，請再試一次', "That wasn't sent. Please try again"];

/**
 * Plays the web chat that an institution has on its own site: what is typed there reaches whoever answers its customers,
 * and the answers stand there. False for other addresses.
 */
export async function answerWebChat(
  world: World,
  request: IncomingMessage,
  response: ServerResponse,
  { pathname, searchParams }: URL,
): Promise<boolean> {
  if (!pathname.startsWith(webChatPath)) return false;
  // The client shows the page in a frame that has no origin.
  response.setHeader('Access-Control-Allow-Origin', '*');
  const key = pathname.slice(webChatPath.length);
  // Tested before the key is looked up, so this name can't serve as the key of a visit.
  if (key === scriptName) return sendScript(response, 'web-chat-script.ts');
  const named = searchParams.get('in') ?? '';
  // A language that isn't in the list falls back: "?in=fr" gives zh_CN.
  const language = (languages.includes(named) ? named : 'zh_CN') as Language;
  const visit = visitWith(world.db, key);
  // Read before the head is written, so that a failure in reading the form still leaves the status
  // open.
  const said = request.method === 'POST' ? await formOf(request, longest) : undefined;
  const host = `http://${request.headers.host ?? ''}`;
  response.writeHead(200, {
    'Content-Type': 'text/html; charset=utf-8',
    'Cache-Control': 'no-store',
    'Referrer-Policy': 'no-referrer',
    // It may stand at the client's own address, whose session is none of its business.
    'Content-Security-Policy': `sandbox allow-scripts allow-forms; default-src 'none'; style-src 'unsafe-inline'; img-src ${host}; media-src ${host}; script-src ${host}; connect-src ${host}`,
  });
  // Without a visit the page has the same status 200 but no form, and what was posted is dropped.
  response.end(visit ? await talkOf(world, visit, language, said) : pageOf(language, '', textIn(language, ended)));
  return true;
}

async function talkOf(world: World, visit: Visit, language: Language, said?: URLSearchParams): Promise<string> {
  const { uid: viewer, institution_id, chat_id } = visit;
  const call = new Call(world, { token: '', installId: '', viewer, language, timeZone: 'Asia/Shanghai' });
  // Comes before the messages are fetched, so that what was just said is already among them. On a
  // GET there is no form and so no complaint.
  const complaint = said && (await say(call, institution_id, said));
  // Opening the page counts as reading. The mark is touched only when something is unread, which
  // spares a write on the other visits.
  if (world.db.count('SELECT unread FROM chat_members WHERE chat_id = ? AND uid = ?', chat_id, viewer))
    markAllRead(world, viewer, chat_id);
  const latest = wmsg['wchat/wmsg/get_wmsgs'].body.parse({ institution_id, page_size: 50 });
  const messages = (await wmsgHandlers['wchat/wmsg/get_wmsgs'](latest, call)) as ChatMessage[];
  // Turns the handler's order round for the page, where the first line stands at the top;
  // toReversed leaves the handler's own array as it is.
  const lines = messages.toReversed().map((message) => lineOf(message, viewer));
  // The request_id is drawn anew whenever the page is rendered, so one form sent twice carries the
  // same id, and the next page another.
  return pageOf(
    language,
    visit.name,
    `<p>${textIn(language, welcome)}</p>${lines.join('')}`,
    `<form data-lost="${textIn(language, lost)}"><p role="status">${complaint ? escaped(complaint) : ''}</p>
      <input type="hidden" name="request_id" value="${randomUUID()}">
      <input name="text" maxlength="2000" autocomplete="off" enterkeyhint="send" required
        aria-label="${textIn(language, ['消息', '訊息', 'Message'])}"
        placeholder="${textIn(language, ['说点什么…', '說點什麼…', 'Write a message…'])}">
      <button>${textIn(language, ['发送', '傳送', 'Send'])}</button></form>`,
  );
}

/** Gives the reason when it can't be said. */
async function say(call: Call, institution_id: number, said: URLSearchParams): Promise<string | undefined> {
  // Escaped before it becomes content, because lineOf puts content into the page as HTML.
  const [content, request_id] = [escaped(said.get('text') ?? ''), said.get('request_id') ?? ''];
  try {
    const body = wmsg['wchat/wmsg/send_msg'].body.parse({ institution_id, content, request_id });
    await wmsgHandlers['wchat/wmsg/send_msg'](body, call);
    return undefined;
  } catch (reason) {
    // Only a Refusal becomes a text for the visitor, in the language of the call. Anything else, a
    // failed parse included unless it throws a Refusal, goes on to whoever called answerWebChat.
    if (reason instanceof Refusal) return reason.in(call.language);
    throw reason;
  }
}

/** Its HTML was cleaned when it was sent; faces stand in it as their numbers. */
function lineOf({ send_uid, content, image, emoticons, media_src }: ChatMessage, viewer: number): string {
  // One or two digits in brackets make a face: "[12]" becomes /face/12.gif, while "[123]" stays as
  // text.
  const words = content.replace(/\[(\d{1,2})\]/g, '<img class="face" src="/face/$1.gif" alt="">');
  // An image wins over emoticons. What is missing has to be an empty string: the && below puts the
  // value itself into the page, and undefined would appear as a word.
  const picture = image || emoticons;
  return `<p${send_uid === String(viewer) ? ' class="own"' : ''}>${words}${
    picture && `<img src="${escaped(picture)}" alt="">`
  }${media_src && `<audio controls src="${escaped(media_src)}"></audio>`}</p>`;
}

/**
 * Escapes the name only; talk and form have to be finished HTML. With the default form the page
 * can be read but not written to.
 */
const pageOf = (language: Language, name: string, talk: string, form = '') => `<!doctype html>
<html lang="${language.replace('_', '-')}"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escaped(name)} ${textIn(language, title)}</title><style>${style}</style>
<header>${escaped(name)} ${textIn(language, title)}</header>
<main>${talk}</main>${form}<script type="module" src="${webChatPath}${scriptName}"></script></html>`;

/**
 * Defined after pageOf, which is fine because pageOf reads it when called, once the module has
 * loaded. The rule for "form p:empty" hides the status line, so that paragraph may hold not even a
 * space when there is no complaint.
 */
const style = `
  :root { color-scheme: light dark; --ground: #f3f4f7; --words: #161a22; --card: #fff; --own: #d7e5ff; --field: #f4f5f8; --bad: #c62f2f; }
  @media (prefers-color-scheme: dark) {
    :root { --ground: #12151b; --words: #e8eaef; --card: #1e232c; --own: #1d3f73; --field: #12151b; --bad: #ff8c82; }
  }
  body { margin: 0; height: 100vh; display: flex; flex-direction: column; background: var(--ground); color: var(--words);
    font: 15px/24px -apple-system, "PingFang SC", "Noto Sans CJK SC", sans-serif; }
  header { padding: 16px; background: #163a6b; color: #fff; font-size: 17px; font-weight: 600; }
  main { flex: 1; padding: 16px; overflow: auto; }
  p { max-width: 76%; width: fit-content; margin: 0 0 12px; padding: 8px 12px; border-radius: 4px 12px 12px;
    background: var(--card); overflow-wrap: anywhere; }
  .own { margin-left: auto; border-radius: 12px 4px 12px 12px; background: var(--own); }
  p img { display: block; max-width: 100%; }
  p .face { display: inline; height: 24px; vertical-align: bottom; }
  form { display: flex; flex-wrap: wrap; gap: 8px; padding: 12px 16px; background: var(--card); }
  form p { width: 100%; max-width: none; margin: 0; padding: 0; color: var(--bad); }
  form p:empty { display: none; }
  input { flex: 1; min-width: 0; height: 44px; padding: 0 12px; border: 0; border-radius: 22px; background: var(--field);
    color: inherit; font: inherit; font-size: 16px; }
  button { height: 44px; padding: 0 16px; border: 0; border-radius: 22px; background: #1b61e6; color: #fff; font: inherit;
    font-weight: 600; }
  button:disabled { opacity: 0.5; }`;
