/*
 * Turns a POST into one operation of the API and its result into a JSON envelope. The route comes
 * from the query; the headers give the caller's token, language and time zone, which are gathered
 * in a `Call` before the body is read. Upload routes get the files of the body, the others a JSON
 * body checked against the contract. Refusals are thrown from any depth and become envelopes in
 * one place, where other faults become a general message.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';
import type { ApiResponse } from '../../contract/define.ts';
import { contract, type Route } from '../../contract/index.ts';
import { Call, Envelope, type Handler, type World } from '../base/call.ts';
import { tellingOtherPhones } from '../base/coins/other-phones.ts';
import { expiredLogin, type Language, Refusal } from '../base/refusal.ts';
import { shortName } from '../base/recent.ts';
import { countUpload, senderOf } from '../base/uploads.ts';
import { uploadHandlers, type UploadRoute } from '../common/upload.ts';
import { handlers } from '../handlers.ts';
import { userOfToken } from '../members/sign-in/sessions.ts';
import { filesIn, tooLarge, withBody } from './bodies.ts';
import { originOf, withHosts, withoutHosts } from './full-addresses.ts';
import { membersIn, notUnderstood } from './json.ts';

/** An answer that fits into one packet is not packed. */
const smallAnswer = 1400;
const packed = promisify(brotliCompress);
const megabyte = 1024 * 1024;
/** Bytes of what has no other size here: some words. */
const roomForWords = 256 * 1024;
/** The largest bodies. Guests share pictures; all others of these are for users, and nothing is read before a login. */
const shared = 'common/general/upload_image_base64';
/**
 * Being listed here does two things: it raises the limit of the body, and, except for `shared`, it
 * makes `operate` ask for a user before the body is read.
 */
const roomFor = new Map<string, number>([
  [shared, 22 * megabyte],
  ['community/article/add', 4 * megabyte],
  ['community/draft/add_article_draft', 4 * megabyte],
]);
const roomForFiles: Record<UploadRoute, number> = {
  'common/upload/file': 64 * megabyte,
  'common/upload/identity_card': 32 * megabyte,
  'common/upload/bank_card': 32 * megabyte,
};
/**
 * The whole header has to equal one of these keys: `en-US` gives English, but `en-US,en;q=0.9`
 * falls back to `zh_CN`.
 */
const languages: Record<string, Language> = { 'zh-CN': 'zh_CN', 'zh-TW': 'zh_TW', 'en-US': 'en_US' };

/**
 * Every operation of the API: always HTTP 200 with the envelope, also for what is refused. By POST alone: a picture's
 * address in somebody's article could ask for anything else.
 */
export async function answerApi(world: World, request: IncomingMessage, response: ServerResponse): Promise<void> {
  if (request.method !== 'POST') return void response.writeHead(405, { Allow: 'POST, OPTIONS' }).end();
  const answer = await answerTo(world, request);
  // Hosts are put into the finished JSON text, so handlers can return addresses without them;
  // `operate` takes them out again on the way in.
  const text = withHosts(JSON.stringify(answer), request);
  const isPacked = text.length > smallAnswer && String(request.headers['accept-encoding']).includes('br');
  response.writeHead(200, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    ...(isPacked && { 'Content-Encoding': 'br' }),
  });
  // Quality 4 instead of Brotli's default of 11 gives up some size for much less computing on each
  // answer.
  response.end(isPacked ? await packed(text, { params: { [constants.BROTLI_PARAM_QUALITY]: 4 } }) : text);
}

async function answerTo(world: World, request: IncomingMessage): Promise<ApiResponse> {
  const language = languages[String(request.headers['accept-language'])] ?? 'zh_CN';
  try {
    const route = new URL(request.url ?? '', 'http://local').searchParams.get('route') ?? '';
    // This has to stay inside the `try`, because an expired login is thrown here and must reach
    // the caller as an envelope.
    const call = callOf(world, request, language);
    // `hasOwn` keeps inherited names such as `constructor` from passing as a route.
    const result = Object.hasOwn(uploadHandlers, route)
      ? await upload(route as UploadRoute, request, call)
      : await operate(route, request, call);
    // A handler returns either plain data or an `Envelope`, whose `beside` members are placed next
    // to `data`. They are spread last, so one named `msg` would replace the usual text.
    const { data, beside } = result instanceof Envelope ? (result as Envelope<unknown>) : { data: result, beside: {} };
    return { errcode: '0', msg: 'success', data, ...beside };
  } catch (reason) {
    if (reason instanceof Refusal) return { errcode: reason.errcode, msg: reason.in(language), data: reason.data };
    // `complete` stays false until the whole request has been received, as when a caller breaks
    // off in the middle of a body. Such faults aren't logged, though an answer is still made.
    const hasLeft = !request.complete;
    if (!hasLeft) world.log(`fault in ${request.url}: ${reason instanceof Error ? reason.stack : String(reason)}`);
    const fault = new Refusal(['服务器出错了', '伺服器出錯了', 'Something went wrong on the server'], '99');
    return { errcode: fault.errcode, msg: fault.in(language), data: null };
  }
}

/** A token that says nothing any more is an expired login on every route. */
function callOf(world: World, request: IncomingMessage, language: Language): Call {
  const token = request.headers.authorization?.replace(/^Bearer /, '') ?? '';
  // Without a token the viewer is undefined and the call is a guest's; only a token that leads to
  // no user is refused.
  const viewer = token ? userOfToken(world.db, token, world.now()) : undefined;
  if (token && viewer === undefined) throw expiredLogin();
  const address = request.socket.remoteAddress ?? '';
  return new Call(world, {
    token,
    installId: shortName(String(request.headers['x-install-id'] ?? '')),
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
    // `Intl` throws a RangeError for a zone it doesn't know, so an invented name ends in the
    // `catch` and gets the same zone as a missing header.
    return new Intl.DateTimeFormat('en', { timeZone: named || 'Asia/Shanghai' }).resolvedOptions().timeZone;
  } catch {
    return 'Asia/Shanghai';
  }
}

async function operate(route: string, request: IncomingMessage, call: Call): Promise<unknown> {
  if (!Object.hasOwn(contract, route)) throw notUnderstood();
  if (roomFor.has(route) && route !== shared) call.user();
  return withBody(request, { most: roomFor.get(route) ?? roomForWords, sender: senderOf(call) }, async (sent) => {
    const given = membersIn(withoutHosts(sent.toString(), request));
    // The body wins over the query. Nulls are dropped first, so with `id=5` in the query and `id:
    // null` in the body, 5 remains.
    const body = contract[route as Route].body.safeParse({ ...furtherMembers(request), ...withoutNulls(given) });
    if (!body.success) {
      call.world.log(`${route}: ${body.error.message}`);
      // One issue of the kind `too_big` is enough to answer that something is too large, even if
      // other members are wrong as well.
      throw body.error.issues.some(({ code }) => code === 'too_big') ? tooLarge() : notUnderstood();
    }
    return tellingOtherPhones(call, () => (handlers[route as Route] as Handler<Route>)(body.data, call));
  });
}

/** Callers say null of what they have nothing of. */
const withoutNulls = (body: object): object =>
  Object.fromEntries(Object.entries(body).filter(([, value]) => value !== null));

/** A few callers put a member of the body behind the route. */
const furtherMembers = (request: IncomingMessage): object =>
  Object.fromEntries(new URL(request.url ?? '', 'http://local').searchParams);

async function upload(route: UploadRoute, request: IncomingMessage, call: Call): Promise<unknown> {
  call.user();
  // Counted before the body is read, so an upload that fails later has been counted too.
  countUpload(call);
  const type = String(request.headers['content-type']);
  return withBody(request, { most: roomForFiles[route], sender: senderOf(call) }, async (body) =>
    uploadHandlers[route](await filesIn(body, type), call),
  );
}
