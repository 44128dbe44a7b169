/*
 * Serves the pictures of prizes and titles: the coin for points is a constant here, and other
 * paths go to `titleFileAt`. When neither has a file, the response stays untouched, so the caller
 * can still answer it.
 */
import type { ServerResponse } from 'node:http';
import { typeOf } from '../../files/send.ts';
import { titleFileAt } from './titles.ts';

export const pointsPicture = '/vantorelle/prizes/points.svg';
const points = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48" width="96" height="96">
<circle cx="24" cy="24" r="22" fill="#f2c35b"/><circle cx="24" cy="24" r="17" fill="#e9ab2e"/>
<path d="M24 12l3.600 7.700 8.400 1-6.200 5.800 1.600 8.300L24 30.700l-7.400 4.100 1.600-8.300-6.200-5.800 8.400-1z" fill="#fff6de"/></svg>`;

/** Sends what prizes and titles show; false for any other address. */
export function sendAward(response: ServerResponse, path: string): boolean {
  const file = path === pointsPicture ? points : titleFileAt(path);
  if (!file) return false;
  // Clients may keep a picture for 604800 seconds, seven days, so a changed one can take that long
  // to appear.
  response.writeHead(200, { 'Content-Type': typeOf(path), 'Cache-Control': 'public, max-age=604800' }).end(file);
  return true;
}
