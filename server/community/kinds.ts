/*
 * Tells the common code for likes, comments and quotes how to treat posts, group ratings and the
 * comments on both. Each entry names its table and the checks and notices that belong to it. The
 * checks refuse by throwing, so an action goes on when they simply return.
 */
import type { Call } from '../base/call.ts';
import { commentsOn, type Kinds, open } from '../base/kinds.ts';
import { postRow } from '../base/post-row.ts';
import { beginning, plainText } from '../base/texts.ts';
import { refuseMuted } from './groups/manage/people.ts';
import { refuseSecondReply, tellRater } from './groups/manage/rating-replies.ts';
import { isUnpaid, postFor, postToRead, refuseNonReaders, refuseOutsiders } from './posts/rights.ts';
import { tellComment } from './tell-comment.ts';

const quotedTitle = 40;

/** A post without a title is quoted with its beginning, of which a reader who hasn't paid sees what he sees elsewhere. */
function quotedPost(call: Call, id: number) {
  const post = postRow(call, id);
  if (!post) return undefined;
  const isLocked = isUnpaid(post, call);
  // The locked text names the author in place of the content, unless the post allows a preview.
  const text = isLocked && post.support_preview !== '1' ? `${post.nickname}的帖子` : plainText(post.type, post.content);
  // A locked post never gives away its image, even with a preview; a post without images yields an
  // empty string.
  const [image = ''] = isLocked ? [] : (JSON.parse(post.images) as string[]);
  return { title: post.title || beginning(text.replace(/\s+/g, ' '), quotedTitle), image };
}

export const communityKinds: Kinds = {
  community_article: {
    table: 'posts',
    counts: { like: 'likes', comment: 'replies' },
    see: postToRead,
    like: (call, id) => refuseOutsiders(postFor(call, id), call),
    comment: (call, id) => {
      // Reading rights come before the mute check, so whoever may not read the post is refused for
      // that first.
      refuseNonReaders(postFor(call, id), call);
      refuseMuted(call, id);
    },
    commented: tellComment,
    quote: quotedPost,
  },
  community_reply: commentsOn('community_article'),
  community_group_rate: {
    table: 'group_ratings',
    counts: {},
    see: open('group_ratings', 'TRUE'),
    comment: refuseSecondReply,
    commented: tellRater,
  },
  community_group_rate_comment: commentsOn('community_group_rate'),
};
