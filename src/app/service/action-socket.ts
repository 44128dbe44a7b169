import { filter, type Observable } from 'rxjs';
import type { MessageOf } from '../../../contract/sockets/sockets';
import { LiveSocket } from './live-socket';

/**
 * A socket on which each message names its action. It is made with the table of its actions:
 *   class MainSocket extends ActionSocket<MainActions> { … }
 *   this.listen(this.socket.heard('wchat-read', 'wchat-contacts'), (message) => …);
 */
export abstract class ActionSocket<Actions> extends LiveSocket {
  /** Messages of these actions, for as long as somebody listens. */
  heard<Action extends keyof Actions>(...actions: Action[]): Observable<MessageOf<Actions, Action>> {
    const isOne = (message: MessageOf<Actions>): message is MessageOf<Actions, Action> =>
      (actions as (keyof Actions)[]).includes(message.action);
    return this.messages<MessageOf<Actions>>('d').pipe(filter(isOne));
  }
}
