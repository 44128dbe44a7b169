import type { ServerResponse } from 'node:http';
import type { World } from '../../base/call.ts';
import { contestNamed } from '../../base/contests/entries.ts';
import { documentOf } from './document.ts';

const address = /^\/vantorelle\/mz_trade_match\/(\w+)\/trade-match-result\.json$/;

/** What the file host says of a contest. False for other addresses and unknown contests. */
export function sendContestFile({ db, now }: World, response: ServerResponse, path: string): boolean {
  const [, code] = address.exec(path) ?? [];
  const contest = code && contestNamed(db, code);
  if (!contest) return false;
  response.writeHead(200, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    'Access-Control-Allow-Origin': '*',
  });
  response.end(JSON.stringify(documentOf(db, now(), contest)));
  return true;
}
