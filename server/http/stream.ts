import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { fileURLToPath } from 'node:url';
import type { World } from '../base/call.ts';
import { perWorld } from '../base/per-world.ts';
import { fileIn } from '../files/send.ts';
import { courseOfStream, isOnAir, streamPath } from '../live/stream.ts';

/** A drawn lecture, made by `node tools/draw-lecture.ts`. */
const lecture = fileURLToPath(new URL('../live/lecture/', import.meta.url));
const pieces = 16;
const pieceSeconds = 2;
const listed = 6;
const mostViewers = 5000;

const newest = () => Math.floor(Date.now() / 1000 / pieceSeconds);
const untilNext = () => pieceSeconds * 1000 - (Date.now() % (pieceSeconds * 1000)) + 20;

/** The last piece that each viewer's list has had. */
const viewers = perWorld(() => new Map<string, number>());

/** Sends what a course is streaming: first a list of its lists, then the list of its latest pieces, then these. */
export async function sendStream(world: World, response: ServerResponse, path: string): Promise<boolean> {
  const [, key = '', name = ''] = path.startsWith(streamPath) ? (/([\da-f]{24})\/([\w.-]+)$/.exec(path) ?? []) : [];
  const course = key && courseOfStream(world, key);
  if (!course) return false;
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (name === 'stream.m3u8') return sendList(response, listOfLists());
  if (!name.endsWith('.m3u8')) return sendPiece(response, name);
  await newPieceFor(viewers(world), name);
  sendList(response, latestPieces(isOnAir(course, world.now())));
  return true;
}

/**
 * Each viewer gets an address of his own: Chromium's player gives up when it finds a list unchanged, so the next one waits
 * until it has a new piece. The first comes at once.
 */
const listOfLists = () =>
  [
    '#EXTM3U',
    '#EXT-X-STREAM-INF:BANDWIDTH=120000,CODECS="avc1.4d401f,mp4a.40.2",RESOLUTION=640x360',
    `${randomUUID()}.m3u8`,
  ].join('\n');

async function newPieceFor(known: Map<string, number>, viewer: string): Promise<void> {
  if (known.get(viewer) === newest()) await new Promise((resolve) => setTimeout(resolve, untilNext()));
  known.delete(viewer);
  known.set(viewer, newest());
  const [longestAway] = known.keys();
  if (known.size > mostViewers && longestAway) known.delete(longestAway);
}

function latestPieces(goesOn: boolean): string {
  const first = newest() - listed + 1;
  const piecesFrom = Array.from({ length: listed }, (_, index) => first + index).flatMap((number) => [
    ...(number % pieces === 0 && number > first ? ['#EXT-X-DISCONTINUITY'] : []),
    `#EXTINF:${pieceSeconds}.0,`,
    `${number % pieces}.m4s`,
  ]);
  return [
    '#EXTM3U',
    '#EXT-X-VERSION:7',
    `#EXT-X-TARGETDURATION:${pieceSeconds}`,
    `#EXT-X-MEDIA-SEQUENCE:${first}`,
    `#EXT-X-DISCONTINUITY-SEQUENCE:${Math.floor(first / pieces)}`,
    '#EXT-X-MAP:URI="head.mp4"',
    ...piecesFrom,
    ...(goesOn ? [] : ['#EXT-X-ENDLIST']),
  ].join('\n');
}

function sendList(response: ServerResponse, list: string): true {
  response.writeHead(200, { 'Content-Type': 'application/vnd.apple.mpegurl', 'Cache-Control': 'no-store' });
  response.end(`${list}\n`);
  return true;
}

function sendPiece(response: ServerResponse, name: string): boolean {
  const file = fileIn(lecture, `/${name}`);
  if (!file) return false;
  response.writeHead(200, { 'Content-Type': 'video/mp4', 'Cache-Control': 'public, max-age=3600' });
  response.end(readFileSync(file));
  return true;
}
