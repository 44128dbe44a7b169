/*
 * Answers requests for the JSON document of a contest. The path yields the contest's code, due
 * settlements are made, and the document is then built and translated while it is being
 * serialized. A result of false means that nothing has been written to the response, so the caller
 * can still answer.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { World } from '../../base/call.ts';
import { contestNamed } from '../../base/contests/entries.ts';
import { languageNamed } from '../../base/names.ts';
import { settleContests } from './awards.ts';
import { documentOf } from './document.ts';
import { contestWords } from './words.ts';

const address = /^\/vantorelle\/mz_trade_match\/(\w+)\/trade-match-result\.json$/;

/** Somebody may be called like one of the house's words. */
const nameOfSomebody = /^(nickname|liveRoomBest|weekly_auth\d)$/;

/** What the file host says of a contest. False for other addresses and unknown contests. */
export function sendContestFile(
  { db, sockets, now }: World,
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
): boolean {
  const [, code] = address.exec(path) ?? [];
  if (!code) return false;
  // Settling comes before the document is built, so that the document can show its results.
  settleContests({ db, sockets, now: now() });
  const contest = contestNamed(db, code);
  if (!contest) return false;
  response.writeHead(200, {
    'Content-Type': 'application/json; charset=utf-8',
    'Cache-Control': 'no-store',
    'Access-Control-Allow-Origin': '*',
  });
  // Browsers write en-US where the names here use en_US.
  const language = languageNamed(request.headers['accept-language']?.replace('-', '_'));
  // JSON.stringify calls this for each key, nested ones included. Strings under a name's key stay
  // as they are.
  const inLanguage = (key: string, value: unknown) =>
    typeof value === 'string' && !nameOfSomebody.test(key) ? contestWords.inHtml(language, value) : value;
  response.end(JSON.stringify(documentOf(db, now(), contest), inLanguage));
  return true;
}
