import type { IncomingMessage, Server as HttpServer } from 'node:http';
import { type DefaultEventsMap, Server, type Socket } from 'socket.io';
import { type ServerOptions, WebSocketServer } from 'ws';
import type { MainMessage } from '../../contract/sockets/main.ts';
import type { SocketEvents } from '../../contract/sockets/sockets.ts';
import type { World } from '../base/call.ts';
import { languageNamed, languages } from '../base/names.ts';
import type { Language } from '../base/refusal.ts';
import type { SocketNamed, Sockets } from '../base/sockets.ts';
import { unreadChats } from '../common/message.ts';
import type { Database } from '../db/database.ts';
import { withHosts } from '../http/full-addresses.ts';
import { belongsTo } from '../http/senders.ts';
import { userOfSecretKey } from '../members/sign-in/sessions.ts';
import { markRead } from '../wchat/read-marks.ts';
import { fewPieces, hearing } from './hearing.ts';
import { answerKline } from './kline.ts';
import { answerLiveRooms, phonesOfSession, phonesOfUser } from './live.ts';
import { Markets } from './markets.ts';
import { answerNews } from './news.ts';
import { answerQuotes } from './quotes.ts';
import { answerSpeakers } from './rtc.ts';

const roomOf = (uid: number) => `user ${uid}`;
/** Those phones of a user that speak a language. */
const roomIn = (uid: number, language: Language) => `user ${uid} ${language}`;
/** All phones that speak it, also those of guests. */
const roomOfAllIn = (language: Language) => `all ${language}`;
const roomsOf = (uid: number) => [roomOf(uid), ...languages.map((language) => roomIn(uid, language))];
const roomOfSession = (secretKey: string) => `session ${secretKey}`;

/** A connection, and what is about to be sent over it. */
type Line = {
  request: IncomingMessage;
  writeBuffer: unknown[];
  on: (event: 'packetCreate', hear: (packet: Packet) => void) => void;
  close: (atOnce: true) => void;
};
type Packet = { data?: unknown; options?: object };

/** Messages that may wait for a phone. One in a busy room that has lost its line is given up long before. */
const mostWaiting = 5000;

/** Bytes of the longest thing that a phone says: how it can be reached by those who speak with it. */
const longestMessage = 128 * 1024;

/** Hears one message of each phone at a time: whoever says thousands at once is heard between all others. */
class FairSocketServer extends WebSocketServer {
  constructor(options: ServerOptions) {
    super({ ...options, ...fewPieces, allowSynchronousEvents: false });
  }
}

/** A message for many is made once for all of them, and anew for whom it has to name hosts. */
function complete(packet: Packet, { request }: Line): void {
  const text = typeof packet.data === 'string' ? withHosts(packet.data, request) : packet.data;
  if (text !== packet.data)
    Object.assign(packet, { data: text, options: { ...packet.options, wsPreEncodedFrame: undefined } });
}

type MainSocket = Socket<DefaultEventsMap, SocketEvents['main']>;

/** The live connections: notices and chat on "main", flash news and calendar on "news", live rooms on
 * "tserver", market bars on "kline". */
export class SocketServer implements Sockets {
  private readonly server: Server;
  private readonly quotes: { close: () => void };
  private readonly db: Database;
  private readonly now: () => number;

  constructor(
    http: HttpServer,
    world: Pick<World, 'db' | 'now' | 'log'>,
    isWelcome: (request: IncomingMessage) => boolean,
  ) {
    this.server = new Server(http, {
      transports: ['websocket'],
      wsEngine: FairSocketServer,
      maxHttpBufferSize: longestMessage,
      allowRequest: (request, decide) => decide(null, isWelcome(request)),
    });
    this.server.engine.on('connection', (line: Line) =>
      line.on('packetCreate', (packet) => {
        complete(packet, line);
        if (line.writeBuffer.length > mostWaiting) line.close(true);
      }),
    );
    this.db = world.db;
    this.now = world.now;
    this.of('main').on('connection', (socket) => {
      const hear = hearing(socket, world);
      hear('join_in', ({ secret_key, lang }) => this.join(socket, secret_key, lang));
      hear('wchat_join', ({ chats_secret_key, id }) => this.read(socket, String(chats_secret_key), Number(id)));
    });
    answerNews(this.of('news'), world);
    answerLiveRooms(this.of('tserver'), { ...world, sockets: this });
    const markets = new Markets(world);
    answerKline(this.of('kline'), world, markets);
    this.quotes = answerQuotes(http, world, markets, isWelcome);
    answerSpeakers(this.of('rtc'), { ...world, sockets: this });
  }

  send(uid: number, message: MainMessage): void {
    this.of('main').to(roomOf(uid)).emit('d', message);
  }

  tell(uid: number, messageIn: (language: Language) => MainMessage): void {
    const main = this.of('main');
    for (const language of languages) {
      const room = roomIn(uid, language);
      if (main.adapter.rooms.has(room)) main.to(room).emit('d', messageIn(language));
    }
  }

  sendToAll(message: MainMessage, except: readonly number[] = []): void {
    this.of('main').except(except.map(roomOf)).emit('d', message);
  }

  tellAll(messageIn: (language: Language) => MainMessage): void {
    for (const language of languages) this.of('main').to(roomOfAllIn(language)).emit('d', messageIn(language));
  }

  of<Name extends keyof SocketEvents>(name: Name): SocketNamed<Name> {
    return this.server.of(`/${name}`);
  }

  sendUnreadChats(uid: number): void {
    if (!this.of('main').adapter.rooms.has(roomOf(uid))) return;
    this.send(uid, { action: 'wchat-chats-unread', unread: unreadChats(this.db, uid) });
  }

  leave(uid: number): void {
    this.of('main').socketsLeave(roomsOf(uid));
    for (const name of ['tserver', 'rtc'] as const) this.of(name).in(phonesOfUser(uid)).disconnectSockets();
  }

  leaveSession(uid: number, secretKey: string): void {
    this.of('main').in(roomOfSession(secretKey)).socketsLeave(roomsOf(uid));
    for (const name of ['tserver', 'rtc'] as const) this.of(name).in(phonesOfSession(secretKey)).disconnectSockets();
  }

  async close(): Promise<void> {
    this.quotes.close();
    await this.server.close();
  }

  /** An unknown or void key is a guest's. */
  private join(socket: MainSocket, secretKey: unknown, lang: unknown): void {
    for (const room of socket.rooms) if (room !== socket.id) void socket.leave(room);
    void socket.join(roomOfAllIn(languageNamed(lang)));
    const key = typeof secretKey === 'string' ? secretKey : '';
    const uid = key ? userOfSecretKey(this.db, key, this.now()) : undefined;
    if (uid !== undefined) {
      belongsTo(socket.request.socket, uid);
      void socket.join([roomOf(uid), roomIn(uid, languageNamed(lang)), roomOfSession(key)]);
    }
    socket.data = { uid };
    socket.emit('d', { action: 'wchat-chats-unread', unread: uid === undefined ? 0 : unreadChats(this.db, uid) });
  }

  /** An open room tells how far its messages have been read; the phone has to be that user's own. */
  private read(socket: MainSocket, chatKey: string, id: number): void {
    const { uid } = socket.data as { uid?: number };
    if (uid !== undefined && socket.rooms.has(roomOf(uid)) && id > 0)
      markRead({ db: this.db, sockets: this }, uid, chatKey, id);
  }
}
