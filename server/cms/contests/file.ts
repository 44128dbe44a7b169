import type { ServerResponse } from 'node:http';
import type { World } from '../../base/call.ts';
import { contestNamed } from '../../base/contests/entries.ts';
import { settleContests } from './awards.ts';
import { documentOf } from './document.ts';

const address = /^\/vantorelle\/mz_trade_match\/(\w+)\/trade-match-result\.json$/;

/** What the file host says of a contest. False for other addresses and unknown contests. */
export function sendContestFile({ db, sockets, now }: World, response: ServerResponse, path: string): boolean {
  const [, code] = address.exec(path) ?? [];
  if (!code) return false;
  settleContests({ db, sockets, now: now() });
  const contest = contestNamed(db, code);
  if (!contest) return false;
  response.writeHead(200, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    'Access-Control-Allow-Origin': '*',
  });
  response.end(JSON.stringify(documentOf(db, now(), contest)));
  return true;
}
