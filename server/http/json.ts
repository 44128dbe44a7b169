import { Refusal } from '../base/refusal.ts';

/** Members and items of a body, in all. No call has a tenth of them, and thousands take longer to read than to send. */
const most = 1000;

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

/** Looks at the marks between texts. */
function isCrowded(json: string): boolean {
  let count = 0;
  for (let at = 0; at < json.length; at++) {
    const mark = json[at] ?? '';
    if (mark === '"') at = endOfText(json, at);
    else if (',[{'.includes(mark) && ++count > most) return true;
  }
  return false;
}

function endOfText(json: string, begin: number): number {
  let end = begin;
  do {
    end = json.indexOf('"', end + 1);
    if (end < 0) return json.length;
  } while (isEscaped(json, end));
  return end;
}

function isEscaped(json: string, at: number): boolean {
  let first = at;
  while (json[first - 1] === '\\') first--;
  return (at - first) % 2 === 1;
}
