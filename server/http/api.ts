import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';
import type { ApiResponse } from '../../contract/define.ts';
import { contract, type Route } from '../../contract/index.ts';
import { Call, Envelope, type Handler, type World } from '../base/call.ts';
import { expiredLogin, type Language, Refusal } from '../base/refusal.ts';
import { uploadHandlers, type UploadRoute } from '../common/upload.ts';
import { handlers } from '../handlers.ts';
import { userOfToken } from '../members/sign-in/sessions.ts';
import { originOf, withHosts, withoutHosts } from './full-addresses.ts';

/** An answer that fits into one packet is not packed. */
const smallAnswer = 1400;
const packed = promisify(brotliCompress);
/** Bytes. */
const largest = { text: 256 * 1024, article: 4 * 1024 * 1024, file: 64 * 1024 * 1024 };
/** The largest body of an operation that takes more than some words. */
const roomFor = new Map([
  ['common/general/upload_image_base64', largest.file],
  ['community/article/add', largest.article],
  ['community/draft/add_article_draft', largest.article],
]);
const languages: Record<string, Language> = { 'zh-CN': 'zh_CN', 'zh-TW': 'zh_TW', 'en-US': 'en_US' };

/**
 * Every operation of the API: always HTTP 200 with the envelope, also for what is refused. By POST alone: a picture's
 * address in somebody's article could ask for anything else.
 */
export async function answerApi(world: World, request: IncomingMessage, response: ServerResponse): Promise<void> {
  if (request.method !== 'POST') return void response.writeHead(405, { Allow: 'POST, OPTIONS' }).end();
  const answer = await answerTo(world, request);
  const text = withHosts(JSON.stringify(answer), request);
  const isPacked = text.length > smallAnswer && String(request.headers['accept-encoding']).includes('br');
  response.writeHead(200, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    ...(isPacked && { 'Content-Encoding': 'br' }),
  });
  response.end(isPacked ? await packed(text, { params: { [constants.BROTLI_PARAM_QUALITY]: 4 } }) : text);
}

async function answerTo(world: World, request: IncomingMessage): Promise<ApiResponse> {
  const language = languages[String(request.headers['accept-language'])] ?? 'zh_CN';
  try {
    const route = new URL(request.url ?? '', 'http://local').searchParams.get('route') ?? '';
    const call = callOf(world, request, language);
    const result = Object.hasOwn(uploadHandlers, route)
      ? await upload(route as UploadRoute, request, call)
      : await operate(route, request, call);
    const { data, beside } = result instanceof Envelope ? (result as Envelope<unknown>) : { data: result, beside: {} };
    return { errcode: '0', msg: 'success', data, ...beside };
  } catch (reason) {
    if (reason instanceof Refusal) return { errcode: reason.errcode, msg: reason.in(language), data: reason.data };
    const hasLeft = !request.complete;
    if (!hasLeft) world.log(`fault in ${request.url}: ${reason instanceof Error ? reason.stack : String(reason)}`);
    const fault = new Refusal(['服务器出错了', '伺服器出錯了', 'Something went wrong on the server'], '99');
    return { errcode: fault.errcode, msg: fault.in(language), data: null };
  }
}

/** A token that says nothing any more is an expired login on every route. */
function callOf(world: World, request: IncomingMessage, language: Language): Call {
  const token = request.headers.authorization?.replace(/^Bearer /, '') ?? '';
  const viewer = token ? userOfToken(world.db, token, world.now()) : undefined;
  if (token && viewer === undefined) throw expiredLogin();
  const installId = String(request.headers['x-install-id'] ?? '');
  const address = request.socket.remoteAddress ?? '';
  return new Call(world, {
    token,
    installId,
    viewer,
    language,
    timeZone: timeZoneOf(request),
    origin: originOf(request),
    address,
  });
}

function timeZoneOf(request: IncomingMessage): string {
  const named = String(request.headers['x-time-zone'] ?? '');
  try {
    return new Intl.DateTimeFormat('en', { timeZone: named || 'Asia/Shanghai' }).resolvedOptions().timeZone;
  } catch {
    return 'Asia/Shanghai';
  }
}

async function operate(route: string, request: IncomingMessage, call: Call): Promise<unknown> {
  if (!Object.hasOwn(contract, route)) throw notUnderstood();
  const text = (await bodyOf(request, roomFor.get(route) ?? largest.text)).toString();
  const given = parsed(withoutHosts(text, request));
  const body = contract[route as Route].body.safeParse({ ...furtherMembers(request), ...withoutNulls(given) });
  if (!body.success) {
    call.world.log(`${route}: ${body.error.message}`);
    throw body.error.issues.some(({ code }) => code === 'too_big') ? tooLarge() : notUnderstood();
  }
  return (handlers[route as Route] as Handler<Route>)(body.data, call);
}

function parsed(text: string): object {
  let body: unknown;
  try {
    body = JSON.parse(text || '{}');
  } catch {
    throw notUnderstood();
  }
  if (typeof body !== 'object' || !body || Array.isArray(body)) throw notUnderstood();
  return body;
}

/** Callers say null of what they have nothing of. */
const withoutNulls = (body: object): object =>
  Object.fromEntries(Object.entries(body).filter(([, value]) => value !== null));

/** A few callers put a member of the body behind the route. */
const furtherMembers = (request: IncomingMessage): object =>
  Object.fromEntries(new URL(request.url ?? '', 'http://local').searchParams);

async function upload(route: UploadRoute, request: IncomingMessage, call: Call): Promise<unknown> {
  call.user();
  const headers = { 'content-type': String(request.headers['content-type']) };
  const form = await new Request('http://local', { method: 'POST', headers, body: await bodyOf(request, largest.file) })
    .formData()
    .catch(() => {
      throw notUnderstood();
    });
  const files = [...form].filter((entry): entry is [string, File] => entry[1] instanceof File);
  return uploadHandlers[route](Object.fromEntries(files), call);
}

async function bodyOf(request: IncomingMessage, most: number): Promise<Buffer<ArrayBuffer>> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of Readable.from(request) as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > most) throw tooLarge();
    parts.push(part);
  }
  return Buffer.concat(parts);
}

const tooLarge = () => new Refusal(['内容太长了', '內容太長了', 'This is too long']);
const notUnderstood = () => new Refusal(['请求无法识别', '請求無法識別', "This request wasn't understood"], '98');
