/*
 * Takes a new short post or article from request to stored rows, and keeps one piece of writing
 * from standing there twice. The handler hands publish to once, both for a first request and for a
 * repeat that brings an id already known. publish refuses unfit input, settles when others may see
 * the post, then writes its row and whatever hangs on it: vote options, groups, topics, mentions.
 * Only afterwards does the handler tie the post to its draft, drop drafts that are no longer
 * needed and send notices, because those steps read what publish has stored.
 */
import type { z } from 'zod';
import type { article } from '../../contract/community/article.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { enterByPost } from '../base/contests/entries.ts';
import { keepGuess } from '../base/contests/guesses.ts';
import { standsThere } from '../base/corrections.ts';
import { day } from '../base/durations.ts';
import { notify } from '../base/notices.ts';
import { once } from '../base/once.ts';
import { Refusal } from '../base/refusal.ts';
import { did } from '../base/rewards/deeds.ts';
import { rightsOf } from '../base/rights.ts';
import { plainText } from '../base/texts.ts';
import { pictureHere } from '../base/uploads.ts';
import { userRow } from '../base/users.ts';
import type { Value } from '../db/database.ts';
import { intoGroups, intoTopics } from './posts/places.ts';
import { removePost } from './posts/remove.ts';
import { showOrder } from './posts/shown-orders.ts';
import { never, reviewed } from './review.ts';
import { mention } from './write-comment.ts';

type NewPost = z.output<(typeof article)['community/article/add']['body']>;

/**
 * Lengths are those of JavaScript strings. The limit on words holds for short posts only, the one
 * on the title for articles only, and the one on vote for the question and each option alike.
 */
const most = { pictures: 9, options: 4, title: 200, vote: 30, words: 10_000 };
/** Characters. Lists hold whole articles, and have to arrive on a slow line whatever one author does. */
const mostInADay = 600_000;
const voteLasts = 7 * day;

export const publishHandlers = {
  'community/article/add': (post, call) => {
    // publish serves two ways here: without a known id it inserts a post, with one it rewrites
    // that post in place and gives the same id back. For an article isThere gets undefined in
    // place of the content, while a short post is looked up with its words.
    const { id, isNew } = once(call, 'post', post.request_id, () => publish(call, post), {
      words: { ...post, aaa: 0, zzz: 0 },
      change: (known) => publish(call, post, known),
      isThere: (known) => standsThere(call.db, 'posts', known, post.draft_id ? undefined : post.content),
    });
    // Must come after publish: takeFormerBack looks for an earlier post under the same draft, and
    // would find this one if it were noted sooner. It must also precede dropPublishedDrafts, which
    // finds a draft's post through this very row.
    const draft = draftOf(post);
    if (draft) notePublished(call, draft, id);
    dropPublishedDrafts(call);
    // A post that isn't new brings no second round of notices and rewards. The topic deed is
    // judged by the stored rows, since topics come from the text and not from a field of the
    // request.
    if (isNew) {
      tell(call, id);
      did(call, 'publish', id);
      if (post.images.length) did(call, 'picture');
      if (call.db.get('SELECT 1 FROM post_topics WHERE post_id = ?', id)) did(call, 'topic');
    }
    // Gives 1 for a private post and for one that passed review at once. A post held back for its
    // link gives 0, as its time still lies ahead of now.
    const isPublished = call.db.get('SELECT 1 FROM posts WHERE id = ? AND published_at <= ?', id, call.now);
    return { id: String(id), status: isPublished ? '1' : '0' };
  },
} satisfies Partial<HandlersOf<typeof article>>;

/** What it was written in. */
const draftOf = ({ draft_id, from_draft }: NewPost) => draft_id || from_draft;

/** Gives the post's id. One that is `known` was published by the same request before, and takes over what has changed. */
function publish(call: Call, post: NewPost, known?: number): number {
  const { db, now } = call;
  const uid = call.user();
  const type = post.draft_id ? '2' : '1';
  refuseUnfinished(type, post);
  refuseFlood(call, post, known);
  // Skipped for a known post, because its draft may already lead to this same post, and a plain
  // repeat would then be refused as a second copy.
  if (!known) takeFormerBack(call, post);
  // A private post skips the review and counts as published now, yet its topics get never as their
  // time and it enters no contest.
  const isPrivate = post.private === 'only_me';
  const review = isPrivate
    ? { published_at: now, review_end_at: null }
    : reviewed(now, type, `${post.title} ${post.content}`);
  const { published_at } = review;
  const row = { ...textsOf(call, type, post), ...settingsOf(call, post), ...voteOf(post, published_at, now) };
  const times = { added_at: now, updated_at: now, ...review };
  // Has to run before the options, groups, topics and mentions are written below: it deletes the
  // rows of the known post in those tables, and would take the new ones along.
  if (known) bare(call, known, { ...row, ...times });
  const id = known ?? db.insert('posts', { uid, type, ...row, ...times });
  for (const content of optionsOf(post)) db.insert('vote_options', { kind: 'post', target_id: id, content });
  intoGroups(call, id, post.group_ids);
  const text = plainText(type, post.content);
  intoTopics(call, id, text, { uid, from: isPrivate ? never : published_at });
  if (!isPrivate && published_at !== never) enterByPost(db, uid, id, published_at);
  keepGuess(db, id);
  mention(db, 'community_article', id, text);
  showOrder(call, id, post.show_off_order);
  return id;
}

/** What a post was written in stays until others can read it: a refused one is mended there. */
export function dropPublishedDrafts({ db, now }: Pick<Call, 'db' | 'now'>): void {
  // Covers the drafts of all users, so one whose post was still waiting goes at a later call, once
  // published_at has passed. A draft saved again after the post was added stays, since it holds
  // newer words. The id is cast because request_id is compared as text.
  db.run(
    `DELETE FROM drafts WHERE EXISTS (
       SELECT 1 FROM creations c JOIN posts p ON p.id = c.id
       WHERE c.uid = drafts.uid AND kind = 'article' AND request_id = CAST(drafts.id AS TEXT)
         AND p.deleted_at IS NULL AND p.published_at <= ?1 AND drafts.saved_at <= p.added_at)`,
    now,
  );
}

/**
 * A short post is stored with an empty title, whatever the request brought.
 */
const textsOf = (call: Call, type: string, post: NewPost) => ({
  title: type === '2' ? post.title.trim() : '',
  content: post.content,
  images: JSON.stringify(post.images.map((address) => pictureHere(call, address))),
  quote_module: post.quote_module || null,
  quote_id: post.quote_target_id || null,
});

const settingsOf = (call: Call, post: NewPost) => ({
  price: priceOf(call, post),
  support_preview: post.support_preview || '1',
  original_statement: post.original_statement || '0',
  contest_id: runningContest(call, post.join_proposal_id),
  institution_share_id: post.institution_share_id,
  private: post.private,
});

/**
 * Voting time runs from when others can see the post. With a link sent at 1000, from is 1120, so
 * the vote ends at 1120 + voteLasts and no reader loses those two minutes. A post held for good
 * counts from now, as never would push the end beyond any real date.
 */
const voteOf = (post: NewPost, from: number, now: number) =>
  optionsOf(post).length
    ? { vote_title: post.vote_title, vote_end_at: (from === never ? now : from) + voteLasts }
    : { vote_title: null, vote_end_at: null };

/** Without what hangs on it, which comes anew. */
function bare({ db }: Call, id: number, row: Record<string, Value>): void {
  db.update('posts', id, row);
  for (const table of ['post_groups', 'post_topics', 'shown_orders'])
    db.run(`DELETE FROM ${table} WHERE post_id = ?`, id);
  db.run(`DELETE FROM mentions WHERE kind = 'community_article' AND target_id = ?`, id);
  for (const table of ['votes', 'vote_options'])
    db.run(`DELETE FROM ${table} WHERE kind = 'post' AND target_id = ?`, id);
}

/**
 * Blank options don't count. The check, the vote's end and the stored rows all go through here, so
 * they agree on how many options there are.
 */
const optionsOf = ({ vote_option }: NewPost) => vote_option.filter((option) => option.trim());

function refuseUnfinished(type: string, post: NewPost): void {
  // Measured on the plain text, so content that leaves nothing but spaces there is refused as
  // empty.
  if (!plainText(type, post.content).trim())
    throw new Refusal(['内容不能为空', '內容不能為空', 'Write something first']);
  if (post.images.length > most.pictures) {
    throw new Refusal(['最多九张图片', '最多九張圖片', 'Up to nine pictures']);
  }
  refuseUnfitVote(post);
  // Short posts leave here, one way or the other; the checks on the title below are for articles.
  if (type !== '2') {
    if (post.content.length <= most.words) return;
    throw new Refusal([
      '短帖最多 10000 字，更长的请写成专栏',
      '短貼文最多 10000 字，更長的請寫成專欄',
      'A post has up to 10,000 characters. Write an article for more',
    ]);
  }
  if (!post.title.trim()) throw new Refusal(['请填写标题', '請填寫標題', 'The article needs a title']);
  if (post.title.length > most.title) {
    throw new Refusal(['标题不能超过 200 个字', '標題不能超過 200 個字', 'The title can have up to 200 characters']);
  }
}

function refuseFlood({ db, now, viewer = 0 }: Call, { content }: NewPost, known = 0): void {
  // Leaves out the known post, which would otherwise count twice when it is sent again, once as
  // stored and once as new content. Deleted posts don't count either. With 590,000 characters in
  // the last day, 10,000 more still pass and 10,001 don't.
  const lately = db.count(
    `SELECT COALESCE(SUM(length(content)), 0) FROM posts WHERE uid = ? AND id <> ? AND added_at > ? AND deleted_at IS NULL`,
    viewer,
    known,
    now - day,
  );
  if (lately + content.length <= mostInADay) return;
  throw new Refusal([
    '今天发布的内容已经很多了，请明天再发',
    '今天發布的內容已經很多了，請明天再發',
    "You've published a lot today. Please continue tomorrow",
  ]);
}

function refuseUnfitVote(post: NewPost): void {
  const options = optionsOf(post);
  // No question and no options means no vote. A question alone goes on and is refused below for
  // its missing options.
  if (!post.vote_title && !options.length) return;
  if (options.length < 2 || options.length > most.options) {
    throw new Refusal(['投票需要二到四个选项', '投票需要二到四個選項', 'A poll needs two to four options']);
  }
  if ([post.vote_title, ...options].some(({ length }) => length > most.vote)) {
    throw new Refusal([
      '投票的标题和选项最多 30 字',
      '投票的標題和選項最多 30 字',
      'Questions and options of a poll have up to 30 characters',
    ]);
  }
}

/**
 * The answer to the first time got lost, or came to another phone: with changed words it would stand there twice. One
 * that nobody else has seen yet gives way. Whoever has written another short post over the first one means that.
 */
function takeFormerBack(call: Call, post: NewPost): void {
  const { db, now, viewer = 0 } = call;
  // Finds the earlier post by the draft's id, under which notePublished has stored it, and not by
  // the request's own id.
  const former = db.get<{ id: number; published_at: number }>(
    `SELECT p.id, published_at FROM creations c JOIN posts p ON p.id = c.id
     WHERE c.uid = ? AND kind = 'article' AND request_id = ? AND deleted_at IS NULL`,
    viewer,
    draftOf(post),
  );
  if (!former || !standsThere(db, 'posts', former.id, post.draft_id ? undefined : post.content)) return;
  // Still waiting or held back, so the earlier post is removed and publish goes on to insert a new
  // one with an id of its own. One that is already out stays, and the new one is refused.
  if (former.published_at > now) {
    removePost(call, former.id);
    return;
  }
  if (!post.draft_id)
    throw new Refusal([
      '这条帖子已经发布了。想改动的话，先删除已发布的那条',
      '這則貼文已經發布了。想改動的話，先刪除已發布的那則',
      'This post is already published. To change it, delete the published one first',
    ]);
  throw new Refusal([
    '这篇专栏已经发布了。想改动的话，先删除已发布的那篇',
    '這篇專欄已經發布了。想改動的話，先刪除已發布的那篇',
    'This article is already published. To change it, delete the published one first',
  ]);
}

/**
 * Stores the draft's id as request_id, which is what takeFormerBack and dropPublishedDrafts search
 * by.
 */
const notePublished = ({ db, now, viewer = 0 }: Call, draftId: string, id: number) =>
  db.run(
    `INSERT OR REPLACE INTO creations (uid, kind, request_id, id, created_at) VALUES (?, 'article', ?, ?, ?)`,
    viewer,
    draftId,
    id,
    now,
  );

/** Gold coins; 0 is free. */
function priceOf(call: Call, { payvalue }: NewPost): number {
  // Only a missing price means free. A price of 0 or 2.5 that was sent is refused below, and so is
  // text that isn't a number.
  if (payvalue === undefined) return 0;
  const price = Number(payvalue);
  if (!Number.isSafeInteger(price) || price < 1) {
    throw new Refusal([
      '价格应为不小于 1 的整数',
      '價格應為不小於 1 的整數',
      'The price must be a whole number, at least 1',
    ]);
  }
  // Asked only when there is a price, so free posts need no right to sell.
  const author = userRow(call.db, call.user());
  if (!author || !rightsOf(author).paid_reading) {
    throw new Refusal(['你还不能发布付费专栏', '你還不能發布付費專欄', "You can't sell articles yet"]);
  }
  return price;
}

/** One that has ended since the draft was written is left out. */
const runningContest = ({ db, now }: Call, id: number): number | null =>
  db.get<{ id: number }>('SELECT id FROM contests WHERE id = ? AND end_at > ?', id, now)?.id ?? null;

/** Whom the post names, and the members of its circles who want to know. */
function tell(call: Call, post_id: number): void {
  const from = call.user();
  const mentioned = call.db.all<{ uid: number }>(
    `SELECT uid FROM mentions WHERE kind = 'community_article' AND target_id = ?`,
    post_id,
  );
  for (const { uid } of mentioned) notify(call, { type: 'send_article_at_me', to: uid, from, post_id });
  const members = call.db.all<{ group_id: number; uid: number }>(
    `SELECT group_id, uid FROM post_groups JOIN group_members m USING (group_id)
     WHERE post_id = ? AND accept_notice = '1'`,
    post_id,
  );
  // Somebody who is named and is also in a circle gets the notice of the mention alone. A member
  // of two of the post's circles gets one notice for each.
  const others = members.filter((member) => !mentioned.some(({ uid }) => uid === member.uid));
  for (const { group_id, uid } of others)
    notify(call, { type: 'group_article_notice', to: uid, from, post_id, group_id });
}
