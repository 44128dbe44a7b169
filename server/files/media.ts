import { closeSync, createReadStream, openSync, readSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { pipeline, Readable } from 'node:stream';
import { typeOf } from './send.ts';

/** Sound, video or another file that is sent in parts. */
export interface Media {
  type: string;
  size: number;
  /** From the first byte to the last one, both included. */
  read: (part: { start: number; end: number }) => Readable;
}

/** Phones name every recording ".mp3" and record what they can: a player that is told the wrong type stays silent. */
function trueType(file: string): string {
  const named = typeOf(file);
  if (named !== 'audio/mpeg') return named;
  const beginning = Buffer.alloc(8);
  const opened = openSync(file, 'r');
  readSync(opened, beginning);
  closeSync(opened);
  if (beginning.toString('latin1', 4) === 'ftyp') return 'audio/mp4';
  return beginning.readUInt32BE() === 0x1a45dfa3 ? 'audio/webm' : named;
}

export const mediaFile = (file: string): Media => ({
  type: trueType(file),
  size: statSync(file).size,
  read: (part) => createReadStream(file, part),
});

const pieceBytes = 64 * 1024;

/** Whoever reads slowly leaves one of them unread, and not a whole film. */
function* piecesOf(content: Buffer): Generator<Buffer> {
  for (let at = 0; at < content.length; at += pieceBytes) yield content.subarray(at, at + pieceBytes);
}

export const mediaOf = (content: Buffer, type: string): Media => ({
  type,
  size: content.length,
  read: ({ start, end }) => Readable.from(piecesOf(content.subarray(start, end + 1))),
});

/** The part that a player asks for, or the whole; undefined when there is no such part. */
function partOf(range: string | undefined, size: number): { start: number; end: number } | undefined {
  const [, from = '', to = ''] = /^bytes=(\d*)-(\d*)$/.exec(range ?? '') ?? [];
  const start = from ? Number(from) : to ? Math.max(0, size - Number(to)) : 0;
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  return start <= end ? { start, end } : undefined;
}

/** Players ask for parts, to start early and to jump. */
export function sendMedia(request: IncomingMessage, response: ServerResponse, media: Media): void {
  const { range } = request.headers;
  const part = partOf(range, media.size);
  if (!part) {
    response.writeHead(416, { 'Content-Range': `bytes */${media.size}` }).end();
    return;
  }
  response.writeHead(range ? 206 : 200, {
    'Content-Type': media.type,
    'Content-Length': part.end - part.start + 1,
    'Accept-Ranges': 'bytes',
    ...(range && { 'Content-Range': `bytes ${part.start}-${part.end}/${media.size}` }),
  });
  // A player that goes away ends the reading too.
  // Whoever has left already takes no stream.
  if (!response.destroyed) pipeline(media.read(part), response, () => undefined);
}
