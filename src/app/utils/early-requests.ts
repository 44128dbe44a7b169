import type { ApiResponse } from '../../../contract/define';
import { API_BASE_URL } from './constants';
import { requestHeaders } from './request-headers';

const answerWithin = 15_000;
const answers = new Map<string, Promise<ApiResponse | undefined>>();
const keyOf = (url: string, body: object) => `${url} ${JSON.stringify(body)}`;

/** Sends a request while the client is still starting. Whoever asks the same first gets its answer. */
export function askEarly(url: string, body: object): void {
  const headers = { ...requestHeaders(), 'Content-Type': 'application/json' };
  const answer = fetch(API_BASE_URL + url, {
    method: 'POST',
    headers,
    body: JSON.stringify(body),
    signal: AbortSignal.timeout(answerWithin),
  })
    .then((response) => response.json() as Promise<ApiResponse>)
    .catch(() => undefined);
  answers.set(keyOf(url, body), answer);
}

export function takeEarly(url: string, body: object): Promise<ApiResponse | undefined> | undefined {
  if (!answers.size) return undefined;
  const key = keyOf(url, body);
  const answer = answers.get(key);
  answers.delete(key);
  return answer;
}
