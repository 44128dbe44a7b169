/*
 * Turns rows of posts into the records that the client gets. recordsOf fetches the attachments of
 * the whole page once, then joins five parts for each post: head, author, viewer's state, places
 * and body. The rights decide in bodyOf how much of the content goes out, so a locked post leaves
 * here already shortened and the client has nothing to hide.
 */
import type { ArticleQuote, CommunityArticle } from '../../../contract/community/article.ts';
import type { Flag } from '../../../contract/define.ts';
import type { Call } from '../../base/call.ts';
import { quoteOf } from '../../base/kinds.ts';
import { personOf } from '../../base/people.ts';
import type { PostRow } from '../../base/post-row.ts';
import { textIn } from '../../base/refusal.ts';
import { shownTitles } from '../../base/rewards/titles.ts';
import { beginning, escaped, isMarkup, plainText, mentionsApart } from '../../base/texts.ts';
import { type Attachments, attachmentsOf } from './attachments.ts';
import { isOutside, isUnpaid } from './rights.ts';

const flag = (is: boolean | number): Flag => (is ? '1' : '0');
const previewLength = 90;

/** Posts as the client knows them, each with no more than the viewer may read. */
export function recordsOf(call: Call, posts: readonly PostRow[]): CommunityArticle[] {
  const attachments = attachmentsOf(
    call,
    posts.map(({ id }) => id),
  );
  return posts.map((post) => ({
    ...headOf(post, call),
    ...authorOf(post, call),
    ...viewerStateOf(post, call),
    ...placesOf(post, attachments),
    ...bodyOf(post, attachments, call),
  }));
}

/**
 * A post still under review shows when it was written, since its published_at lies in the future.
 * With now 1000, added_at 1000 and both published_at and review_end_at 1120, status is "0", review
 * "waiting" and addtime "1000". Only type 4 carries the three reward fields.
 */
const headOf = (post: PostRow, call: Call) => ({
  id: String(post.id),
  type: post.type as CommunityArticle['type'],
  category: post.category,
  status: flag(post.published_at <= call.now),
  ...reviewOf(post, call),
  title: post.title || '0',
  addtime: String(reviewOf(post, call) ? post.added_at : post.published_at),
  updatetime: String(post.updated_at),
  regular_time: String(post.published_at),
  top: flag(post.top),
  hit: '0',
  like: String(post.likes),
  reply: String(post.replies),
  readtimes: String(post.readings),
  share_url: `${call.origin}/#/community/detail/${post.id}`,
  browselist: [],
  payvalue: String(post.price),
  support_preview: post.support_preview,
  ...(post.deleted_at && { deleted: '1' as const }),
  ...(post.type === '4' && {
    rewardtotal: String(post.bounty ?? 0),
    rewardlast: String(post.bounty_left ?? 0),
    rewardend: String(post.bounty_end_at ?? 0),
  }),
});

/**
 * Refused means that the review is over while publication still lies ahead: at 1000, a
 * review_end_at of 900 with a published_at of 9000. Once published_at is reached there is no
 * review any more, whatever review_end_at says.
 */
const reviewOf = ({ published_at, review_end_at }: PostRow, { now }: Call) =>
  review_end_at && published_at > now ? ({ review: review_end_at > now ? 'waiting' : 'refused' } as const) : undefined;

const authorOf = (post: PostRow, call: Call) => ({
  ...personOf(post),
  user_title: shownTitles(call, post.uid),
});

/**
 * Both flags deny an obstacle rather than prove a deed: join_group is "1" also for a post in no
 * group, is_buy also for a free post, and both for the author.
 */
const viewerStateOf = (post: PostRow, call: Call) =>
  ({
    attention_author: flag(post.is_followed),
    collect_article: flag(post.is_collected),
    join_group: flag(!isOutside(post, call)),
    is_buy: flag(!isUnpaid(post, call)),
  }) as const;

function placesOf({ id }: PostRow, attachments: Attachments) {
  const groups = attachments.groups(id);
  // One group is enough: a post pinned in one of its two groups has group_top "1", whichever
  // group's list is being shown.
  const has = (name: 'group_top' | 'group_cream' | 'group_notice' | 'group_preview') =>
    flag(groups.some((group) => group[name] === '1'));
  const proposal = attachments.proposal(id);
  return {
    ...(proposal && { proposal }),
    topic_title: attachments.topic(id),
    group_list: groups.map((group) => ({ id: group.id, name: group.name })),
    group_top: has('group_top'),
    group_cream: has('group_cream'),
    group_notice: has('group_notice'),
    group_preview: has('group_preview'),
  } as const;
}

/** What stands in the place of a quoted post that is gone for everybody. */
function deletedQuote({ db, language }: Call, { quote_module, quote_id }: PostRow): ArticleQuote | undefined {
  // A quoted post that exists but is closed to this viewer gives undefined here, so the record has
  // no quote at all and doesn't tell that there is one.
  if (quote_module !== 'community_article') return undefined;
  const isGone = db.get(
    `SELECT 1 FROM posts p JOIN users u USING (uid) WHERE id = ? AND (deleted_at OR closed_at)`,
    quote_id,
  );
  const title = textIn(language, ['引用的帖子已删除', '引用的貼文已刪除', 'The quoted post was deleted']);
  return isGone ? { module: quote_module, source_id: '', title } : undefined;
}

/**
 * The column must hold a JSON array; anything else makes the whole page fail in JSON.parse.
 */
const imagesOf = ({ images }: PostRow) => JSON.parse(images) as string[];

/** The picture of a long article advertises it. */
const coversOf = (post: PostRow) => (post.type === '2' ? imagesOf(post).slice(0, 1) : []);

/** The text and all that hangs on it; of a locked post just the beginning, if its author lets everybody read that. */
function bodyOf(post: PostRow, attachments: Attachments, call: Call) {
  const mentions = attachments.mentions(post.id);
  // Returning here keeps the vote, the shown order, the quote and the comments out of a locked
  // post. The text is cut before it is escaped, so that the cut can't fall inside an entity such
  // as &lt;.
  if (isUnpaid(post, call)) {
    const beginsWith = post.support_preview === '1' ? beginning(plainText(post.type, post.content), previewLength) : '';
    const { at, text, named } = mentionsApart(beginsWith, mentions);
    return { content: escaped(text), at, named, images: coversOf(post), video: '0', comments: [] };
  }
  // Markup stays in one piece: nobody is taken out of it to stand before the text, so at is empty
  // and everyone mentioned goes into named.
  const { at, text, named } = isMarkup(post.type)
    ? { at: [], text: post.content.trim(), named: mentions }
    : mentionsApart(post.content, mentions);
  const options = attachments.options(post.id);
  const show_off_order = attachments.order(post.id);
  const quote = quoteOf(call, post.quote_module, post.quote_id) ?? deletedQuote(call, post);
  // Markup goes out as it is stored, other text escaped. Without options the spread adds no vote
  // fields at all, not empty ones.
  return {
    content: isMarkup(post.type) ? text : escaped(text),
    at,
    named,
    images: imagesOf(post),
    video: post.video,
    comments: attachments.comments(post.id),
    ...(options.length && {
      vote_title: post.vote_title ?? '',
      voteoption: options,
      voted: attachments.voted(post.id),
      vote_endtime: post.vote_end_at ?? 0,
    }),
    ...(show_off_order && { show_off_order }),
    ...(quote && { quote }),
  };
}
