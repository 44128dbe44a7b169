/*
 * Checks `browserCode` with user agents on both sides of its version limits, each beside the code
 * it must give.
 */
import { browserCode } from './rtc-support';

const android = (version: string) => `Mozilla/5.0 (Linux; Android 13) AppleWebKit/537.36 Chrome/${version}`;
const iphone = (os: string, end: string) =>
  `Mozilla/5.0 (iPhone; CPU iPhone OS ${os} like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/${end}`;

// With the ending "15E148" the 15 after the last slash wins over "12_0", hence 1. "604.1" is out
// of range, so "14_3" decides.
it.each([
  [android('87.0.4280 Mobile Safari/537.36'), 0],
  [android('88.0.4324 Mobile Safari/537.36'), 1],
  [android('120.0.0.0 Safari/537.36'), 0],
  ['Mozilla/5.0 (Android 13; Mobile; rv:120.0) Gecko/120.0 Firefox/120.0', 2],
  [iphone('14_2', '15A Safari/604.1'), 0],
  [iphone('14_3', '15A Safari/604.1'), 1],
  [iphone('12_0', '15E148'), 1],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) Gecko', 2],
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64) Chrome/120.0.0.0', 1],
  ['Mozilla/5.0 (X11; Linux x86_64) Chrome/120.0.0.0', 0],
])('%s: %i', (agent, code) => expect(browserCode(agent)).toBe(code));
