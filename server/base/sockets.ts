import type { Namespace } from 'socket.io';
import type { Language } from './refusal.ts';

/** A message of the main socket; the client knows it by its action. */
export interface MainMessage {
  action: string;
  [member: string]: unknown;
}

/** The live connections, for those who have something to say. */
export interface Sockets {
  send: (uid: number, message: MainMessage) => void;
  /** The same for a message that reads differently in each language. */
  tell: (uid: number, messageIn: (language: Language) => MainMessage) => void;
  /** Guests, too; but for a few users. */
  sendToAll: (message: MainMessage, except?: readonly number[]) => void;
  /** After every new message and every reading: the count means conversations, not messages. */
  sendUnreadChats: (uid: number) => void;
  /** What concerns a user must not reach the connections of his ended sessions. */
  leave: (uid: number) => void;
  /** The same for the one session that its user ends. */
  leaveSession: (uid: number, secretKey: string) => void;
  of: (name: 'news' | 'kline') => Namespace;
}
