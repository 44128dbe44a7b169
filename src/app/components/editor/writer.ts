import { whenUserChanges } from '../../service/user-changes';
import { storage } from '../../utils/storage';

const present = () => storage.read('userinfo')?.uid ?? '';

/**
 * Whose work stands in an editor: a guest's is that of whoever signs in midway. When his login has expired and somebody
 * else signs in above the editor, `leave` takes it off the screen. A host application signs in its own user: no `leave`.
 *   private readonly writer = writerOf(() => this.leave());
 */
export function writerOf(leave?: () => void): () => string {
  if (!leave) return present;
  let writer = present();
  whenUserChanges(() => {
    const uid = present();
    if (writer && uid && uid !== writer) leave();
    else writer = uid || writer;
  });
  return () => writer;
}
