import type { CommunityArticle } from '../../../contract/community/article';
import type { UserInfo } from '../../../contract/members/userinfo';
import { firstScreenShown } from './first-screen';
import { forgetPosts, keepForNextStart, lastScreen } from './last-screen';
import { storage } from './storage';

const posts = ['1', '2', '3'].map((id) => ({ id }) as CommunityArticle);

beforeAll(firstScreenShown);
beforeEach(() => localStorage.clear());

it('keeps for each reader what he saw, and nothing of what he has taken away since', async () => {
  const unread = { notices: 3, chats: 1 };
  storage.write('userinfo', { uid: '7' } as UserInfo);
  storage.write('last_picture', { circumstances: '', html: '' });
  keepForNextStart({ unread });
  keepForNextStart({ posts });
  await vi.waitFor(() => expect(lastScreen()).toMatchObject({ unread, posts }));
  forgetPosts(({ id }) => id === '2');
  expect(lastScreen()).toMatchObject({ unread, posts: [{ id: '1' }, { id: '3' }] });
  expect(storage.read('last_picture')).toBeNull();

  // An answer that comes when its reader is leaving isn't the next one's.
  keepForNextStart({ unread: { notices: 9, chats: 9 } });
  storage.remove('userinfo');
  keepForNextStart({ liveFlag: true });
  await vi.waitFor(() => expect(lastScreen().liveFlag).toBe(true));
  expect(lastScreen()).not.toHaveProperty('unread');
});
