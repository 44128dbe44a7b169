import type { IncomingMessage } from 'node:http';
import { setImmediate } from 'node:timers/promises';
import { Refusal, tooFast } from '../base/refusal.ts';
import { turnsOf } from '../files/turns.ts';
import { notUnderstood } from './json.ts';

/** Bytes of a body that everybody may send, whatever his neighbours do: more than a sign-in needs. */
const always = 16 * 1024;
/** Bytes of one sender that wait for their ends or are worked on: two films. */
const mostAtOnce = 128 * 1024 * 1024;
const atOnce = new Map<string, number>();
/** Bytes of a body that takes a while to read. Such ones begin one by one, and others are answered in between. */
const large = 256 * 1024;
const inTurns = turnsOf(1);
/** Fields of a form with files. Millions of them take seconds. */
const mostFields = 20;

export const tooLarge = () => new Refusal(['内容太长了', '內容太長了', 'This is too long']);

/** Parts of a body as they come. The rest of a refused one is passed over: browsers read no answer before they have sent all. */
async function* partsOf(request: IncomingMessage): AsyncGenerator<Buffer> {
  try {
    yield* request.iterator({ destroyOnReturn: false }) as AsyncIterable<Buffer>;
  } finally {
    request.resume();
  }
}

/** Works with what somebody sends, which has up to so many bytes; `inAll` he may send at once. */
export async function withBody<Result>(
  request: IncomingMessage,
  { most, sender, inAll = mostAtOnce }: { most: number; sender: string; inAll?: number },
  work: (body: Buffer<ArrayBuffer>) => Promise<Result>,
): Promise<Result> {
  if (Number(request.headers['content-length']) > most) throw tooLarge();
  let [room, size] = [Buffer.alloc(0), 0];
  // Byte by byte, the parts themselves would weigh two hundred times what they say.
  const put = (part: Buffer) => {
    if (size + part.length > room.length) {
      const larger = Buffer.alloc(2 * (size + part.length));
      room.copy(larger);
      room = larger;
    }
    size += part.copy(room, size);
  };
  const hold = (bytes: number) => {
    const held = (atOnce.get(sender) ?? 0) + bytes;
    if (held) atOnce.set(sender, held);
    else atOnce.delete(sender);
    return held;
  };
  try {
    for await (const part of partsOf(request)) {
      put(part);
      if (hold(part.length) > inAll && size > always) throw tooFast();
      if (size > most) throw tooLarge();
    }
    if (size > large) await inTurns(setImmediate);
    return await work(room.subarray(0, size));
  } finally {
    hold(-size);
  }
}

/** What a form of some fields says. Whatever comes after so many letters is none of it. */
export async function formOf(request: IncomingMessage, most = 200): Promise<URLSearchParams> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of partsOf(request)) {
    parts.push(part);
    if ((size += part.length) >= most) break;
  }
  return new URLSearchParams(Buffer.concat(parts).toString().slice(0, most));
}

/** The files in a form, by their fields. */
export async function filesIn(body: Buffer<ArrayBuffer>, type: string): Promise<Record<string, File>> {
  const [, boundary = ''] = /boundary="?([^";]+)/i.exec(type) ?? [];
  if (!boundary || hasMore(body, `--${boundary}`, mostFields)) throw notUnderstood();
  const form = await new Request('http://local', { method: 'POST', headers: { 'content-type': type }, body })
    .formData()
    .catch(() => {
      throw notUnderstood();
    });
  return Object.fromEntries([...form].filter((entry): entry is [string, File] => entry[1] instanceof File));
}

function hasMore(body: Buffer, mark: string, most: number): boolean {
  let at = -1;
  for (let count = 0; count <= most; count++) {
    at = body.indexOf(mark, at + 1);
    if (at < 0) return false;
  }
  return true;
}
