/*
 * Serves the feed, single posts and what readers do with them: hide, delete and vote. Lists are
 * made in two steps, first the ids of a page and then the records for them. Handlers that act on
 * one post fetch it through postFor or postToRead before they change anything. The routes for
 * publishing and money are spread in at the end, and would replace one of the same name above.
 */
import type { article } from '../../contract/community/article.ts';
import type { HandlersOf } from '../base/call.ts';
import { pageOf } from '../base/paging.ts';
import { listedRows } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { stillOf } from '../files/addresses.ts';
import { adoptedAnswers } from './comments.ts';
import { markedHere, refuseOtherManagers } from './groups/manage/content.ts';
import { muteUnder } from './groups/manage/people.ts';
import { moneyHandlers } from './money.ts';
import { idsFor, newerThan } from './posts/feeds.ts';
import { countReading } from './posts/readings.ts';
import { shuffleAnew } from './posts/recommend.ts';
import { recordsOf } from './posts/records.ts';
import { removePost } from './posts/remove.ts';
import { isOwn, noSuchPost, postFor, postToRead, refuseClosedGroup, refuseNonReaders } from './posts/rights.ts';
import { publishHandlers } from './publish.ts';
import { vote } from './votes.ts';

export const articleHandlers: HandlersOf<typeof article> = {
  'community/article/get_article': (query, call) => {
    // Both refusals come first, so a refused request can't shuffle anything.
    refuseClosedGroup(query, call);
    refuseOtherManagers(query, call);
    // Shuffles just when the first page is asked for anew, and before the ids are worked out;
    // doing so on page 2 would mix up a list the reader is in the middle of.
    if (query.update_data === '1' && query.page === 1) shuffleAnew(call);
    const ids = pageOf(call, 'posts', query, () => idsFor(call, query));
    return markedHere(recordsOf(call, listedRows(call, ids)), query, call);
  },

  'community/article/article_details': ({ aid, use_type }, call) => {
    const post = postToRead(call, aid);
    // With use_type 1 the post is fetched without counting as read.
    if (use_type !== '1') countReading(call, post);
    const [record] = recordsOf(call, [post]);
    if (!record) throw noSuchPost();
    const mute = muteUnder(call, post.id);
    // The order matters: what is spread in later replaces fields of the record, as the still
    // picture of a film does with images. Conditions that fail add no field.
    return {
      ...record,
      // The figures of a film show what it looks like.
      ...(use_type === '1' && record.video !== '0' && { images: [stillOf(record.video)] }),
      ...(mute && { ban_end: String(mute) }),
      ...(post.type === '4' && { rewardlist: adoptedAnswers(call, post.id) }),
    };
  },

  'community/article/article_new': (marks, call) => ({
    good_new: newerThan(call, marks.good_aid, { type: '2' }),
    new_new: newerThan(call, marks.new_aid, {}),
    attention_new: newerThan(call, marks.attention_aid, { sort: 'attention' }),
    living_status: call.db.count('SELECT COUNT(*) FROM live_courses WHERE begin_at < ?1 AND end_at > ?1', call.now),
  }),

  'community/article/uninterested': ({ aid }, call) => {
    const { id } = postFor(call, aid);
    // Hiding a post twice keeps the first row.
    call.db.run('INSERT OR IGNORE INTO uninteresting_posts VALUES (?, ?, ?)', call.user(), id, call.now);
    return null;
  },

  'community/article/delete_article': ({ aid }, call) => {
    const uid = call.user();
    // An answer got lost, or another phone was faster.
    if (call.db.get('SELECT 1 FROM posts WHERE id = ? AND uid = ? AND deleted_at IS NOT NULL', aid, uid)) return null;
    // Reached for posts that the user hasn't already deleted himself; his own deleted ones were
    // answered above as if just removed.
    const post = postFor(call, aid);
    if (!isOwn(post, call)) {
      throw new Refusal(['只能删除自己的帖子', '只能刪除自己的貼文', 'You can only delete your own posts']);
    }
    // The transaction makes the removal happen as a whole or not at all.
    call.db.transaction(() => removePost(call, post.id));
    return null;
  },

  'community/article/vote': ({ aid, option_id }, call) => {
    call.user();
    const post = postFor(call, aid);
    // Finding the post isn't enough for a vote: those who may not read it are refused before their
    // choice is stored.
    refuseNonReaders(post, call);
    return vote(call, 'post', post.id, option_id, post.vote_end_at);
  },

  ...publishHandlers,
  ...moneyHandlers,
};
