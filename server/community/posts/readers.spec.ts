/*
 * Checks that a post which a reader may not see stays hidden on every way to it, and that an
 * allowed one is open on all of them. waysTo builds a world with one post, tries each way as the
 * reader and returns a record of yes and no. The table below changes one circumstance per case and
 * compares the whole record, so a single leaking way fails the test.
 */
import { expect, test } from 'vitest';
import type { Value } from '../../db/database.ts';
import { testTime, testWorld } from '../../test-world.ts';

const [reader, author] = [1001, 1002];
const comment_type = 'community_article';
/** In the text alone, so that a search tells whether it was read. */
const secret = '鲸落深海';

interface Case {
  /**
   * Overrides for the columns of the post; group does the same for its circle, and without group
   * the post lies in none.
   */
  post?: Record<string, Value>;
  group?: Record<string, Value>;
  isPreview?: boolean;
  isMember?: boolean;
}

/** One post with a comment, quoted by an open one, and all the ways to it. */
async function waysTo({ post, group, isPreview, isMember }: Case) {
  const { db, ask, said } = testWorld();
  const at = { uid: author, added_at: testTime, updated_at: testTime, published_at: testTime };
  // The case's fields are spread last, so they win over the defaults, such as a published_at in
  // the future.
  const aid = db.insert('posts', { ...at, content: secret, ...post });
  const target = { comment_type, target_id: aid };
  const comment = db.insert('comments', { ...target, uid: author, content: '好', added_at: testTime });
  // This post is open itself, so a missing quote can only come from the state of the quoted one.
  const quoting = db.insert('posts', { ...at, content: '看', quote_module: comment_type, quote_id: aid });
  const topic_id = db.insert('topics', { title: '鲸', cover: '', content: '', added_at: testTime });
  db.insert('post_topics', { post_id: aid, topic_id });
  if (group) {
    const group_id = db.insert('groups', {
      name: '圈',
      cover: '',
      description: '',
      uid: author,
      added_at: 0,
      ...group,
    });
    db.insert('post_groups', { post_id: aid, group_id, group_preview: isPreview ? '1' : '0' });
    if (isMember) db.insert('group_members', { group_id, uid: reader, joined_at: testTime });
  }
  // A refusal becomes false, but so does an answer that is itself falsy. That is why the like
  // below is mapped to true first.
  const isAnswered = (answer: Promise<unknown>) => answer.then(Boolean, () => false);
  // Nobody but its author can comment where others don't read: the live comment must not tell them.
  await isAnswered(ask(author, 'common/user_action/do_comment', { ...target, content: '再说一句' }));
  // The comment is liked by its own id, without naming the post, so the post's rules must be found
  // through it. A message without a receiver counts as told, since it goes to everybody.
  return {
    opened: await isAnswered(ask(reader, 'community/article/article_details', { aid })),
    comments: await isAnswered(ask(reader, 'common/general/get_comment', target)),
    listed: (await ask(reader, 'community/article/get_article', { aid })).length === 1,
    found: (await ask(reader, 'community/article/get_article', { keyword: secret })).length === 1,
    counted: (await ask(reader, 'community/topic/get', { title: '鲸' }))[0]?.article_count === '1',
    quoted: !!(await ask(reader, 'community/article/article_details', { aid: quoting })).quote?.source_id,
    liked: await isAnswered(
      ask(reader, 'common/user_action/do_like', { like_type: 'community_reply', target_id: comment }).then(() => true),
    ),
    told: said.some(({ to }) => to === undefined || to === reader),
  };
}

/**
 * Liking is left out here and given in each case, because it also wants membership: a free group's
 * post can be read by an outsider but not liked.
 */
const everywhere = { opened: true, comments: true, listed: true, found: true, counted: true, quoted: true, told: true };
const nowhere = {
  opened: false,
  comments: false,
  listed: false,
  found: false,
  counted: false,
  quoted: false,
  told: false,
};

test.each<[string, Case, object]>([
  ['of a free group', { group: {} }, { ...everywhere, liked: false }],
  ['of a group that costs something', { group: { pay_type: '1' } }, { ...nowhere, liked: false }],
  ['of a private group', { group: { privacy_type: 'private' } }, { ...nowhere, liked: false }],
  ['of his own private group', { group: { privacy_type: 'private' }, isMember: true }, { ...everywhere, liked: true }],
  ['that a closed group shows to all', { group: { pay_type: '1' }, isPreview: true }, { ...everywhere, liked: false }],
  ['for its author alone', { post: { private: 'only_me' } }, { ...nowhere, liked: false }],
  ['that is scheduled', { post: { published_at: testTime + 60 } }, { ...nowhere, liked: false }],
  ['that is deleted', { post: { deleted_at: testTime } }, { ...nowhere, liked: false }],
])('a post %s is open on all ways or on none', async (_what, made, expected) => {
  expect(await waysTo(made)).toEqual(expected);
});
