import { filter, map, type Observable, Subject } from 'rxjs';
import type { KlineBar, KlineHistoryReply } from '../../../../../contract/trade/kline';
import type { QuoteAction, QuoteEnvelope, QuoteHistory } from '../../../../../contract/trade/quotes';
import { QuestionLine } from '../../../service/question-line';

/** Set by the build, see `tools/build-settings.ts`. */
declare const BUILD_QUOTE_URL: string;
declare const BUILD_QUOTE_USER: string;
declare const BUILD_QUOTE_PASSWORD: string;

const address = () => BUILD_QUOTE_URL || `${location.origin.replace(/^http/, 'ws')}/quotes`;
export const hasPassword = (): boolean => !!BUILD_QUOTE_PASSWORD;

const groups: Record<QuoteAction, string> = {
  login_pro: 'conn',
  sub_quote_update: 'sub',
  get_all_symbols_quote: 'quote',
  download_quote_history: 'quote',
};
const numbers = { login: 123410, updates: 123430, asked: 123456, live: 123466 };
/** The server wants a text there, and reads none. */
const signs = { usual: 'unsigned', updates: 'unsigned subscription' };
/** Seconds ahead of now from which the server counts back. */
const ahead = 3_024_000;
const bars = 512;

/** A chunk of bytes through a packer or unpacker of the browser. */
const through = async (bytes: BlobPart, stream: CompressionStream | DecompressionStream): Promise<ArrayBuffer> =>
  new Response(new Blob([bytes]).stream().pipeThrough(stream)).arrayBuffer();

export async function pack(envelope: QuoteEnvelope): Promise<string> {
  const packed = await through(JSON.stringify(envelope), new CompressionStream('deflate-raw'));
  return btoa(String.fromCharCode(...new Uint8Array(packed)));
}

export async function unpack(message: string): Promise<QuoteEnvelope> {
  const packed = Uint8Array.from(atob(message), (letter) => letter.charCodeAt(0));
  const text = await through(packed, new DecompressionStream('deflate-raw'));
  return JSON.parse(new TextDecoder().decode(text)) as QuoteEnvelope;
}

/** Speaks with a quote server of the old kind. It isn't called again when it hangs up. */
export class QuoteLine {
  private readonly line = new WebSocket(address());
  private readonly heard = new Subject<QuoteEnvelope>();
  private readonly history = new QuestionLine<object, QuoteHistory>((args) =>
    this.send('download_quote_history', args, numbers.asked),
  );
  /** Messages go out in the order in which they were said, however long each takes to pack. */
  private saying = Promise.resolve();

  constructor(hungUp: () => void) {
    this.line.onopen = () => this.login();
    this.line.onclose = () => {
      this.history.disconnect();
      hungUp();
    };
    this.line.onmessage = ({ data }: MessageEvent<string>) =>
      void unpack(data)
        .then((envelope) => this.hear(envelope))
        .catch(() => this.close());
  }

  login(): void {
    const user = Number(BUILD_QUOTE_USER);
    this.send('login_pro', { user, pwd: btoa(BUILD_QUOTE_PASSWORD) }, numbers.login);
  }

  openhq(): void {
    this.send('sub_quote_update', null, numbers.updates);
  }

  get_all_symbols_quote(): void {
    this.send('get_all_symbols_quote', null, numbers.asked);
  }

  getKline(resolution: string, symbol: string): Observable<KlineHistoryReply> {
    return this.history
      .ask(this.historyArgs(resolution, symbol, bars))
      .pipe(map(({ type, bars: data }) => ({ symbol, periodType: type, data })));
  }

  nowKline(resolution: string, symbol: string): Observable<KlineBar> {
    this.send('download_quote_history', this.historyArgs(resolution, symbol, 0), numbers.live);
    return this.heard.pipe(
      filter(({ no }) => no === numbers.live),
      map(({ args }) => args as QuoteHistory),
      filter((told) => told.symbol === symbol && told.type === Number(resolution)),
      map((told) => told.bars[0] as KlineBar),
    );
  }

  close(): void {
    if (this.line.readyState <= WebSocket.OPEN) this.line.close();
  }

  private hear(envelope: QuoteEnvelope): void {
    const { act, args, no } = envelope;
    if (act === 'login_pro') {
      if (!(args as { ok: boolean }).ok) return this.close();
      this.openhq();
      this.get_all_symbols_quote();
      this.history.connect();
    }
    if (act === 'download_quote_history' && no === numbers.asked) this.history.answer(args as QuoteHistory);
    this.heard.next(envelope);
  }

  private readonly historyArgs = (resolution: string, symbol: string, count: number) => ({
    symbol,
    type: Number(resolution),
    from: Math.floor(Date.now() / 1000) + ahead,
    count,
  });

  private send(act: QuoteAction, args: object | null, no: number): void {
    const envelope: QuoteEnvelope = {
      grp: groups[act],
      act,
      user: Number(BUILD_QUOTE_USER),
      ...(act === 'login_pro' && { ver: '1.0.0' }),
      args,
      sign: act === 'sub_quote_update' ? signs.updates : signs.usual,
      time: Math.floor(Date.now() / 1000),
      no,
    };
    this.saying = this.saying.then(async () => {
      const message = await pack(envelope);
      if (this.line.readyState === WebSocket.OPEN) this.line.send(message);
    });
  }
}
