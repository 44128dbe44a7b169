import { Observable } from 'rxjs';
import type { Socket } from 'socket.io-client';
import { whenAwake, whenNetworkBack } from '../utils/coming-back';
import { afterFirstScreen } from '../utils/first-screen';
import { insist } from '../utils/insist';

type Handler = (...values: never[]) => void;

const longestPause = 10_000;
/** A try on a line that is cut hangs; the next one may work. */
const longestTry = 8000;

/** On a lost line the library doesn't arrive: it is asked for again, as the connection itself would be. */
async function connected(address: string, forceNew: boolean): Promise<Socket> {
  const { io } = await insist(() => import('socket.io-client'), longestPause);
  return io(address, { transports: ['websocket'], reconnectionDelayMax: longestPause, timeout: longestTry, forceNew });
}

/**
 * A long-lived connection. The library loads after the first screen; what is said until then follows in order. Each kind
 * of socket lets others hear what the contract has for it: see `ActionSocket` and `NewsSocket`.
 */
export class LiveSocket {
  private readonly socket: Promise<Socket>;

  /**
   * All of them share one line, unless one has its own: when phone and server leave at the same moment, the server closes
   * the whole line.
   */
  constructor(address: string, hasOwnLine = false) {
    this.socket = afterFirstScreen().then(() => connected(address, hasOwnLine));
    // It would take the library most of a minute to notice that the connection has died meanwhile.
    const renew = () =>
      void this.socket.then((socket) => {
        if (socket.active) socket.disconnect().connect();
      });
    whenAwake(renew);
    whenNetworkBack(renew);
  }

  protected on(event: string, handler: Handler): void {
    void this.socket.then((socket) => socket.on(event, handler as () => void));
  }

  /** Removes this one handler. */
  protected off(event: string, handler: Handler): void {
    void this.socket.then((socket) => socket.off(event, handler as () => void));
  }

  protected emit(event: string, payload?: unknown): void {
    void this.socket.then((socket) => socket.emit(event, payload));
  }

  /** What happens to the line itself, each time that it does. */
  lineEvents(event: 'connect' | 'connect_error' | 'disconnect'): Observable<unknown> {
    return this.messages(event);
  }

  /** What comes as this event, for as long as somebody listens. */
  protected messages<Message>(event: string): Observable<Message> {
    return new Observable((listener) => {
      const hear = (message: Message) => listener.next(message);
      this.on(event, hear);
      return () => this.off(event, hear);
    });
  }

  /** For a connection that isn't the whole client's. */
  close(): void {
    void this.socket.then((socket) => socket.disconnect());
  }

  protected connect(reconnect: boolean): void {
    void this.socket.then((socket) => {
      if (reconnect) socket.disconnect();
      socket.connect();
    });
  }
}
