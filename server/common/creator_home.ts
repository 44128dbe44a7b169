import type { creatorHome, RecentContentItem } from '../../contract/common/creator_home.ts';
import type { HandlersOf } from '../base/call.ts';
import { latestLessons } from '../cms/creator_course.ts';
import { activities } from '../cms/proposal.ts';
import { type ContentRow, contentTypes, coverOf, latestContents, wordsOf } from '../members/contents/contents.ts';
import { adverts } from './important-messages.ts';
import { systemMessagePage } from './messages/system.ts';

const shown = 3;

const postBadges: Record<string, string> = {
  '2': 'articleBadge',
  '3': 'videoBadge',
  '4': 'bountyBadge',
  '5': 'videoBadge',
  '6': 'articleBadge',
};
const badges = { posts: 'postBadge', questions: 'questionBadge', answers: 'answerBadge', courses: 'courseBadge' };

const recentOf = (row: ContentRow): RecentContentItem => ({
  id: String(row.id),
  content_type: contentTypes[row.from],
  // The two kinds of videos look alike.
  type: row.from === 'posts' && row.type === '5' ? '3' : row.type,
  article_type: (row.from === 'posts' && postBadges[row.type]) || badges[row.from],
  color: 'blue',
  content: row.title || wordsOf(row),
  addtime: String(row.added_at),
  image: coverOf(row).image,
});

export const creatorHomeHandlers: HandlersOf<typeof creatorHome> = {
  'common/creator_home/get': (_body, call) => ({
    my_content: call.viewer === undefined ? [] : latestContents(call, shown).map(recentOf),
    banner: adverts(call),
    proposal: activities(call, { page: 1, pageSize: shown, cate_code: 'publish_article' }).map(
      ({ id, title, image, btime }) => ({ id, title, image, addtime: btime }),
    ),
    system: systemMessagePage(call, { page: 1, pageSize: shown }),
    creator_course: latestLessons(call, 4),
  }),
};
