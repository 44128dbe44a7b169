/*
 * Runs sendContestFile against a test world with a fake request and response, and checks that
 * translation spares nicknames.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { expect, it } from 'vitest';
import type { TradeMatchResult } from '../../../contract/cms/contest-document.ts';
import { testWorld } from '../../test-world.ts';
import { sendContestFile } from './file.ts';

it('speaks English, and leaves people the names that the house has words for', () => {
  const { world, db } = testWorld();
  // The nickname is deliberately a phrase that the house translates as "Week 1", so a replacement
  // in the wrong field would show.
  db.run(`UPDATE users SET nickname = '第一周'`);
  let sent = '{}';
  const request = { headers: { 'accept-language': 'en-US' } } as IncomingMessage;
  // The body arrives in one call of end, which keeps it for parsing.
  const response = { writeHead: () => undefined, end: (text: string) => (sent = text) } as unknown as ServerResponse;
  sendContestFile(world, request, response, '/vantorelle/mz_trade_match/summer_final/trade-match-result.json');
  const { weekly_update_time1, weekly_auth1, weekly_rank1 } = JSON.parse(sent) as TradeMatchResult;
  expect([weekly_update_time1, weekly_auth1, weekly_rank1?.[0]?.nickname]).toEqual(['Week 1', '第一周', '第一周']);
});
