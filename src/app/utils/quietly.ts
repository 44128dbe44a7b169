import { Observable } from 'rxjs';

let isQuiet = false;

/** Whether nobody waits for what is being asked for at this moment. */
export const isAskedQuietly = (): boolean => isQuiet;

/**
 * For what asks by itself every few seconds: on a lost line each of its requests would tell the reader so once more.
 *   setInterval(() => quietly(() => this.look()), often);
 */
export function quietly(ask: () => void): void {
  isQuiet = true;
  try {
    ask();
  } finally {
    isQuiet = false;
  }
}

/** The same for a request that is sent later. */
export const quiet = <Answer>(request: () => Observable<Answer>): Observable<Answer> =>
  new Observable((reader) => quietly(() => reader.add(request().subscribe(reader))));
