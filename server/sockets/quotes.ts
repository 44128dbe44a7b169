/*
 * Answers quotes on a plain WebSocket whose messages are JSON, deflated and in base64. An upgrade
 * on the path becomes a line with its own login state, timer and subscriptions, while the markets
 * are shared with the other sockets. A message is unpacked, matched to an answer by its `act` and
 * sent back in the same envelope with new `args` and `time`. Login has to come first: any other
 * message before it closes the line.
 */
import { createHash, timingSafeEqual } from 'node:crypto';
import type { IncomingMessage, Server as HttpServer } from 'node:http';
import { deflateRawSync, inflateRawSync } from 'node:zlib';
import { type RawData, type WebSocket, WebSocketServer } from 'ws';
import type { QuoteEnvelope, QuoteHistory } from '../../contract/trade/quotes.ts';
import type { World } from '../base/call.ts';
import { fewPieces } from './hearing.ts';
import type { Markets } from './markets.ts';

const path = '/quotes';
const second = 1000;
/** Bytes of a message, packed and unpacked. */
const largest = 64 * 1024;

/** The account that may ask. The build of the client takes the same settings; without a password nobody gets in. */
const account = () => ({
  user: Number(process.env['QUOTE_USER'] ?? '1118'),
  password: process.env['QUOTE_PASSWORD'] ?? '',
});

/**
 * `timingSafeEqual` throws when lengths differ; digests are 32 bytes long whatever the password.
 */
const print = (text: string) => createHash('sha256').update(text).digest();

const pack = (envelope: QuoteEnvelope) => deflateRawSync(JSON.stringify(envelope)).toString('base64');

function unpack(message: RawData): QuoteEnvelope<Record<string, unknown> | null> {
  const packed = Buffer.from((message as Buffer).toString(), 'base64');
  // A small packed message can unpack to a huge one. Beyond `largest` zlib throws, and the caller
  // closes the line.
  return JSON.parse(inflateRawSync(packed, { maxOutputLength: largest }).toString()) as QuoteEnvelope<null>;
}

/**
 * A quote server of the old kind, on a plain WebSocket beside the others. It takes its own upgrades only: attached to the
 * HTTP server it would end every other connection.
 */
export function answerQuotes(
  http: HttpServer,
  world: Pick<World, 'now' | 'log'>,
  markets: Markets,
  isWelcome: (request: IncomingMessage) => boolean,
): { close: () => void } {
  const server = new WebSocketServer({
    ...fewPieces,
    noServer: true,
    maxPayload: largest,
    allowSynchronousEvents: false,
  });
  http.on('upgrade', (request, socket, head) => {
    // Upgrades for other paths must stay untouched here, since other listeners on the same HTTP
    // server take them.
    if (request.url !== path) return;
    if (isWelcome(request)) server.handleUpgrade(request, socket, head, (line) => answerLine(line, world, markets));
    else socket.destroy();
  });
  return {
    close: () => {
      for (const line of server.clients) line.terminate();
    },
  };
}

function answerLine(line: WebSocket, world: Pick<World, 'now' | 'log'>, markets: Markets): void {
  /** What is told every second. */
  const told = new Map<string, () => QuoteEnvelope>();
  let isKnown = false;
  const say = (envelope: QuoteEnvelope) => line.send(pack(envelope));
  // The envelopes are built anew at each tick, so prices and time are those of the moment of
  // sending.
  const telling = setInterval(() => told.forEach((envelope) => say(envelope())), second);
  telling.unref();
  line.on('close', () => clearInterval(telling));
  line.on('error', () => line.terminate());

  const answers: Record<string, (asked: QuoteEnvelope<Record<string, unknown> | null>) => unknown> = {
    login_pro: ({ args }) => {
      const { user, password } = account();
      const pwd = args?.['pwd'];
      const given = typeof pwd === 'string' ? Buffer.from(pwd, 'base64').toString() : '';
      // The user must be a number: '1118' as text fails. An empty password in the settings is
      // refused before anything is compared.
      isKnown = !!password && args?.['user'] === user && timingSafeEqual(print(given), print(password));
      return { ok: isKnown };
    },
    sub_quote_update: (asked) => {
      // Keeps the members of the question, such as `no`, in every update. Subscribing again
      // replaces the former entry.
      told.set('quotes', () => ({ ...asked, act: 'quote_update', args: markets.prices(), time: world.now() }));
      return { ok: true };
    },
    get_all_symbols_quote: () => markets.prices(),
    download_quote_history: (asked) => {
      const [symbol, type] = [String(asked.args?.['symbol']), Number(asked.args?.['type'])];
      // A count of 600 becomes 512; a missing or unreadable one becomes 0, which stands for
      // following the running bar.
      const count = Math.min(512, Number(asked.args?.['count']) || 0);
      const newest = (bars: number): QuoteHistory => ({ symbol, type, bars: markets.latest(symbol, type, bars) });
      if (count) return newest(count);
      // There is one place for a followed bar, so asking for another symbol or period ends the
      // updates of the former.
      told.set('bar', () => ({ ...asked, args: newest(1), time: world.now() }));
      return newest(1);
    },
  };
  line.on('message', (message) => {
    try {
      const asked = unpack(message);
      // Looks at own members alone, so an `act` such as 'constructor' finds no inherited function.
      const answer = Object.hasOwn(answers, asked.act) ? answers[asked.act] : undefined;
      if (!answer || (!isKnown && asked.act !== 'login_pro')) return line.close();
      say({ ...asked, args: answer(asked), time: world.now() });
    } catch (reason) {
      // Whatever cannot be unpacked or answered ends this line only, and the server goes on.
      world.log(`quotes: ${String(reason)}`);
      line.close();
    }
  });
}
