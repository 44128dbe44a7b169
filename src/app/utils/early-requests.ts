import type { ApiResponse } from '../../../contract/define';
import { API_BASE_URL } from './constants';
import { readerHeaders } from './request-headers';

type Answers = Map<string, Promise<ApiResponse | undefined>>;

/** The script that asks and the client that takes are built apart, so the answers wait on the window. */
const answers = ((globalThis as { earlyAnswers?: Answers }).earlyAnswers ??= new Map() as Answers);
const answerWithin = 15_000;
const keyOf = (url: string, body: object) => `${url} ${JSON.stringify(body)}`;

/** Sends a request while the client is still loading. Whoever asks the same first gets its answer. */
export function askEarly(url: string, body: object): void {
  const answer = fetch(API_BASE_URL + url, {
    method: 'POST',
    headers: { ...readerHeaders(), 'Content-Type': 'application/json' },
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
