import { Refusal } from '../base/refusal.ts';

/**
 * Characters of a body that stand in none of its texts: its members and lists. No call has a tenth of them, and thousands of
 * members take longer to read than to send.
 */
const most = 5000;
const [quote, backslash] = [0x22, 0x5c];

export const notUnderstood = () =>
  new Refusal(['请求无法识别', '請求無法識別', "This request wasn't understood"], '98');

/** The members of a JSON object that somebody sends. */
export function membersIn(json: string): object {
  if (isCrowded(json)) throw notUnderstood();
  let body: unknown;
  try {
    body = JSON.parse(json || '{}');
  } catch {
    throw notUnderstood();
  }
  if (typeof body !== 'object' || !body || Array.isArray(body)) throw notUnderstood();
  return body;
}

function isCrowded(json: string): boolean {
  let outside = 0;
  for (let at = 0; at < json.length; at++) {
    if (json.charCodeAt(at) === quote) at = endOfText(json, at + 1);
    else if (++outside > most) return true;
  }
  return false;
}

function endOfText(json: string, begin: number): number {
  for (let at = begin; at < json.length; at++) {
    const mark = json.charCodeAt(at);
    if (mark === quote) return at;
    if (mark === backslash) at++;
  }
  return json.length;
}
