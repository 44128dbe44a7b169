import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { perWorld } from '../base/per-world.ts';
import { Recent } from '../base/recent.ts';
import { head, piece, pieces, pieceSeconds } from '../live/lecture/lecture.ts';
import { courseOfStream, isOnAir, streamPath } from '../live/stream.ts';

const listed = 6;

const newest = () => Math.floor(Date.now() / 1000 / pieceSeconds);
const untilNext = () => pieceSeconds * 1000 - (Date.now() % (pieceSeconds * 1000)) + 20;

/** The last piece that each viewer's list has had. */
const viewers = perWorld(() => new Recent<number>(5000));

/** Sends what a course is streaming: first a list of its lists, then the list of its latest pieces, then these. */
export async function sendStream(world: World, response: ServerResponse, path: string): Promise<boolean> {
  const [, key = '', name = ''] = path.startsWith(streamPath) ? (/([\da-f]{24})\/([\w.-]+)$/.exec(path) ?? []) : [];
  const course = key && courseOfStream(world, key);
  if (!course) return false;
  response.setHeader('Access-Control-Allow-Origin', '*');
  if (name === 'stream.m3u8') return sendList(response, listOfLists());
  if (!name.endsWith('.m3u8')) return sendPiece(world, response, course.id, name);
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
    '#EXT-X-STREAM-INF:BANDWIDTH=240000,CODECS="avc1.42c01e,mp4a.40.2",RESOLUTION=640x360',
    `${randomUUID()}.m3u8`,
  ].join('\n');

async function newPieceFor(known: Recent<number>, viewer: string): Promise<void> {
  if (known.get(viewer) === newest()) await new Promise((resolve) => setTimeout(resolve, untilNext()));
  known.set(viewer, newest());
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

async function sendPiece(world: World, response: ServerResponse, course: number, name: string): Promise<boolean> {
  const [, number = ''] = /^(\d{1,2})\.m4s$/.exec(name) ?? [];
  if (name !== 'head.mp4' && !(number && Number(number) < pieces)) return false;
  const content = number ? await piece(world, course, Number(number)) : head();
  response.writeHead(200, { 'Content-Type': 'video/mp4', 'Cache-Control': 'public, max-age=600' });
  response.end(content);
  return true;
}
