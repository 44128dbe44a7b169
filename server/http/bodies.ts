import type { IncomingMessage } from 'node:http';
import { setImmediate } from 'node:timers/promises';
import { Refusal, tooFast } from '../base/refusal.ts';
import { turnsOf } from '../files/turns.ts';
import { notUnderstood } from './json.ts';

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

/** Works with what somebody sends, which has up to so many bytes. */
export async function withBody<Result>(
  request: IncomingMessage,
  { most, sender }: { most: number; sender: string },
  work: (body: Buffer<ArrayBuffer>) => Promise<Result>,
): Promise<Result> {
  if (Number(request.headers['content-length']) > most) throw tooLarge();
  const parts: Buffer[] = [];
  let size = 0;
  const hold = (bytes: number) => {
    const held = (atOnce.get(sender) ?? 0) + bytes;
    if (held) atOnce.set(sender, held);
    else atOnce.delete(sender);
    return held;
  };
  try {
    for await (const part of partsOf(request)) {
      size += part.length;
      if (hold(part.length) > mostAtOnce) throw tooFast();
      if (size > most) throw tooLarge();
      parts.push(part);
    }
    if (size > large) await inTurns(setImmediate);
    return await work(Buffer.concat(parts));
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
