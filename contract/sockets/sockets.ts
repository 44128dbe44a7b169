import type { LiveActions } from '../live/actions.ts';
import type { ChannelSignals } from '../live/signals.ts';
import type { NewsActions } from '../news/questions.ts';
import type { KlineActions } from '../trade/kline.ts';
import type { MainActions } from './main.ts';

/** A message as it travels: the action's name among its members. */
export type MessageOf<Actions, Action extends keyof Actions = keyof Actions> = {
  [Name in Action]: { action: Name } & Actions[Name];
}[Action];

/** Every message is the event "d" and names its action. */
type UnderOneEvent<Actions> = { d: (message: MessageOf<Actions>) => void };
/** Every action is an event of its own. */
type UnderOwnNames<Actions> = { [Name in keyof Actions]: (members: Actions[Name]) => void };

/**
 * What the server says on each of its sockets, by their names. Both sides know no other message: one that is renamed
 * doesn't compile where it is sent or heard.
 *
 * An area that tells the whole client something adds its action to `MainActions`. One with a socket of its own writes a
 * table of actions in its own folder, as `NewsActions` and `LiveActions` are, and adds a line here.
 * The server answers on it in `server/sockets/`; the client hears it by a class like `MainSocket` or `NewsSocket`.
 */
export interface SocketEvents {
  main: UnderOneEvent<MainActions>;
  news: UnderOwnNames<NewsActions>;
  tserver: UnderOneEvent<LiveActions>;
  kline: UnderOwnNames<KlineActions>;
  /** Between those who speak in a live room. */
  rtc: UnderOwnNames<ChannelSignals>;
}
