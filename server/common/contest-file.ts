import type { ServerResponse } from 'node:http';
import type { World } from '../base/call.ts';

const warmUp = 2 * 86_400;
const address = /^\/vantorelle\/mz_trade_match\/(\w+)\/trade-match-result\.json$/;

/** What the file host says of a contest: when its own entries show. False for other addresses and unknown contests. */
export function sendContestFile({ db }: World, response: ServerResponse, path: string): boolean {
  const [, code] = address.exec(path) ?? [];
  const contest =
    code && db.get<{ begin_at: number; end_at: number }>('SELECT begin_at, end_at FROM contests WHERE code = ?', code);
  if (!contest) return false;
  const text = (time: number) => new Date(time * 1000).toISOString();
  response.writeHead(200, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    'Access-Control-Allow-Origin': '*',
  });
  response.end(
    JSON.stringify({
      warm_time: text(contest.begin_at - warmUp),
      propaganda_time: text(contest.end_at),
      btime: text(contest.begin_at),
      etime: text(contest.end_at),
    }),
  );
  return true;
}
