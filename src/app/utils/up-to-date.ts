import { defer, type MonoTypeOperatorFunction, of, switchMap } from 'rxjs';
import { storage } from './storage';

/** Somebody who never stops tapping gets his answer all the same. */
const mostTries = 3;
let deeds = 0;
/** On an answer and its copies: what it knows of. Where it passes two of these, the second one doesn't ask once more. */
const knownDeeds = Symbol('knownDeeds');

/** Something that the reader has done shows already: what was asked before doesn't know of it. */
export const noteDeed = (): unknown => deeds++;

/**
 * For a request: an answer that is older than what the reader has done, or than his sign-in, would undo it on the screen.
 * Such a request is sent again. `SingleRecord` and `taking` do it by themselves.
 */
export function upToDate<Answer extends object>(tries = mostTries): MonoTypeOperatorFunction<Answer> {
  const present = () => `${deeds} ${storage.read('token')}`;
  return (request) =>
    defer(() => {
      const asked = present();
      return request.pipe(
        switchMap((answer: Answer & { [knownDeeds]?: string }) => {
          const isLatest = [asked, answer[knownDeeds]].includes(present()) || tries <= 1;
          return isLatest ? of({ ...answer, [knownDeeds]: present() }) : request.pipe(upToDate(tries - 1));
        }),
      );
    });
}
