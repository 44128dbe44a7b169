import { defer, type MonoTypeOperatorFunction, of, switchMap } from 'rxjs';
import { storage } from './storage';

/** Somebody who never stops tapping gets his answer all the same. */
const mostTries = 3;
let deeds = 0;

/** Something that the reader has done shows already: what was asked before doesn't know of it. */
export const noteDeed = (): unknown => deeds++;

/**
 * For a request: an answer that is older than what the reader has done, or than his sign-in, would undo it on the screen.
 * Such a request is sent again. `SingleRecord` and `taking` do it by themselves.
 */
export function upToDate<Answer>(tries = mostTries): MonoTypeOperatorFunction<Answer> {
  const present = () => `${deeds} ${storage.read('token')}`;
  return (request) =>
    defer(() => {
      const asked = present();
      const isLatest = () => asked === present() || tries <= 1;
      return request.pipe(switchMap((answer) => (isLatest() ? of(answer) : request.pipe(upToDate(tries - 1)))));
    });
}
