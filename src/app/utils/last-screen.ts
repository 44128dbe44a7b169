import type { CommunityArticle } from '../../../contract/community/article';
import { afterFirstScreen } from './first-screen';
import { storedLanguage } from './language';
import type { LastFirstScreen } from './records';
import { storage } from './storage';

type Members = Partial<Omit<LastFirstScreen, 'uid' | 'lang'>>;

const keptPosts = 10;
const reader = () => ({ uid: storage.read('userinfo')?.uid ?? '', lang: storedLanguage() });
const isReader = ({ uid, lang }: Partial<LastFirstScreen>) => uid === reader().uid && lang === reader().lang;

/** What this reader saw first the last time, for the moments until the server answers. */
export function lastScreen(): Members {
  const last = storage.read('first_screen');
  return isReader(last) ? last : {};
}

/** For the next start, once this one is over. */
export function keepForNextStart(members: Members): void {
  const asked = reader();
  void afterFirstScreen().then(() => isReader(asked) && keep(members));
}

function keep({ posts = lastScreen().posts, ...others }: Members): void {
  const first = posts && { posts: posts.slice(0, keptPosts) };
  storage.write('first_screen', { ...lastScreen(), ...others, ...first, ...reader() });
}

/** Nobody sees again what he has just taken away. */
export function forgetPosts(isMeant: (post: CommunityArticle) => boolean): void {
  storage.remove('last_picture');
  const { posts = [] } = lastScreen();
  if (posts.some(isMeant)) keep({ posts: posts.filter((post) => !isMeant(post)) });
}
