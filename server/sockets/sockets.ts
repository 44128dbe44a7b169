import type { IncomingMessage, Server as HttpServer } from 'node:http';
import { Server, type Socket } from 'socket.io';
import { attempt } from '../attempt.ts';
import type { World } from '../call.ts';
import { unreadChats } from '../common/message.ts';
import type { Database } from '../db/database.ts';
import { userOfSecretKey } from '../members/sessions.ts';
import { answerNews } from './news.ts';

/** A message of the main socket; the client knows it by its action. */
export interface MainMessage {
  action: string;
  [member: string]: unknown;
}

const roomOf = (uid: number) => `user ${uid}`;
const roomOfSession = (secretKey: string) => `session ${secretKey}`;

/** The live connections: notices and chat on "main", flash news and calendar on "news", market bars on "kline". */
export class Sockets {
  private readonly server: Server;
  private readonly db: Database;
  private readonly now: () => number;

  constructor(
    http: HttpServer,
    world: Omit<World, 'sockets' | 'uploads'>,
    isWelcome: (request: IncomingMessage) => boolean,
  ) {
    this.server = new Server(http, {
      transports: ['websocket'],
      allowRequest: (request, decide) => decide(null, isWelcome(request)),
    });
    this.db = world.db;
    this.now = world.now;
    this.server.of('/main').on('connection', (socket) => {
      socket.on(
        'join_in',
        (join: { secret_key?: unknown } | null) =>
          void attempt(world, 'join_in', () => this.join(socket, join?.secret_key)),
      );
    });
    answerNews(this.server.of('/news'), world);
    this.server.of('/kline');
  }

  send(uid: number, message: MainMessage): void {
    this.server.of('/main').to(roomOf(uid)).emit('d', message);
  }

  /** Guests, too; but for a few users. */
  sendToAll(message: MainMessage, except: readonly number[] = []): void {
    this.server.of('/main').except(except.map(roomOf)).emit('d', message);
  }

  of(name: 'news' | 'kline'): ReturnType<Server['of']> {
    return this.server.of(`/${name}`);
  }

  /** After every new message and every reading: the count means conversations, not messages. */
  sendUnreadChats(uid: number): void {
    this.send(uid, { action: 'wchat-chats-unread', unread: unreadChats(this.db, uid) });
  }

  /** What concerns a user must not reach the connections of his ended sessions. */
  leave(uid: number): void {
    this.server.of('/main').socketsLeave(roomOf(uid));
  }

  /** The same for the one session that its user ends. */
  leaveSession(uid: number, secretKey: string): void {
    this.server.of('/main').in(roomOfSession(secretKey)).socketsLeave(roomOf(uid));
  }

  async close(): Promise<void> {
    await this.server.close();
  }

  /** An unknown or void key is a guest's. */
  private join(socket: Socket, secretKey: unknown): void {
    for (const room of socket.rooms) if (room !== socket.id) void socket.leave(room);
    const key = typeof secretKey === 'string' ? secretKey : '';
    const uid = key ? userOfSecretKey(this.db, key, this.now()) : undefined;
    if (uid !== undefined) void socket.join([roomOf(uid), roomOfSession(key)]);
    socket.emit('d', { action: 'wchat-chats-unread', unread: uid === undefined ? 0 : unreadChats(this.db, uid) });
  }
}
