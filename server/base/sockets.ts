import type { DefaultEventsMap, Namespace } from 'socket.io';
import type { MainMessage } from '../../contract/sockets/main.ts';
import type { SocketEvents } from '../../contract/sockets/sockets.ts';
import type { Language } from './refusal.ts';

/** One of the sockets: it sends what the contract has for it, and nothing else. */
export type SocketNamed<Name extends keyof SocketEvents> = Namespace<DefaultEventsMap, SocketEvents[Name]>;

/**
 * The live connections, for those who have something to say: `sockets.send(uid, { action: 'wchat-contacts' })` on the
 * main one, `sockets.of('news').to(room).emit(…)` on another.
 */
export interface Sockets {
  send: (uid: number, message: MainMessage) => void;
  /** The same for a message that reads differently in each language. */
  tell: (uid: number, messageIn: (language: Language) => MainMessage) => void;
  /** Guests, too; but for a few users. */
  sendToAll: (message: MainMessage, except?: readonly number[]) => void;
  /** The same for a message that reads differently in each language. */
  tellAll: (messageIn: (language: Language) => MainMessage) => void;
  /** After every new message and every reading: the count means conversations, not messages. */
  sendUnreadChats: (uid: number) => void;
  /** What concerns a user must not reach the connections of his ended sessions. */
  leave: (uid: number) => void;
  /** The same for the one session that its user ends. */
  leaveSession: (uid: number, secretKey: string) => void;
  of: <Name extends keyof SocketEvents>(name: Name) => SocketNamed<Name>;
}
