import type { ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';
import { photoAt, photoPath } from '../members/certification/identity-card.ts';

/** Photos of identity cards, which no browser keeps. False for other addresses. */
export function sendCardPhoto(world: World, response: ServerResponse, path: string): boolean {
  if (!path.startsWith(photoPath)) return false;
  const photo = photoAt(world, path);
  response.writeHead(photo ? 200 : 404, { 'Content-Type': 'image/jpeg', 'Cache-Control': 'no-store' });
  response.end(photo);
  return true;
}
