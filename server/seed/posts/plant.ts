/*
 * Writes one post and everything that hangs on it into the database. An order comes first, because
 * its figures fill the placeholders in the text; then the post row gives the id under which
 * topics, group, vote, comments, payments and likes are stored. The counts of likes and replies
 * are known only at the end, so a last update writes them. A post quoted by key has to be planted
 * before the one that quotes it.
 */
import { day, hour } from '../../base/durations.ts';
import { isMarkup } from '../../base/texts.ts';
import { intoTopics } from '../../community/posts/places.ts';
import { mention } from '../../community/write-comment.ts';
import { filmAddress } from '../../files/addresses.ts';
import { random } from '../../files/drawings/random.ts';
import { castVotes, type Ground, some, uidOf } from './ground.ts';
import { articleMarkup } from './markup.ts';
import { plantMoney } from './money.ts';
import { plantOrder, withFigures } from './orders.ts';
import { pictures, seconds, type WrittenPost } from './parse.ts';

/** Puts a written post into the world, with all that hangs on it, and gives its id. */
export function plant(ground: Ground, written: WrittenPost): number {
  const { db, now } = ground;
  const order = plantOrder(ground, written);
  const post = order ? withFigures(written, order) : written;
  const type = post.detail('type') ?? '1';
  const at = now - post.age;
  // `bounty=100,5d` sets a bounty of 100 that ends five days from now, not from publication. A
  // share is a quarter rounded up: 25 for 100, 3 for 10.
  const [bounty, bountyEnd = '3d'] = post.detail('bounty')?.split(',') ?? [];
  // `pay=9,none` costs 9 coins and stores '2' as support_preview; without the second word it is
  // '1'.
  const [price, preview] = post.detail('pay')?.split(',') ?? [];
  const [quote_module, quoted = ''] = post.detail('quote')?.split(',') ?? [];
  const id = db.insert('posts', {
    uid: uidOf(ground, post.nickname),
    type,
    category: post.detail('category') ?? '0',
    title: post.title,
    content: isMarkup(type) ? articleMarkup(post.content) : post.content,
    images: JSON.stringify(pictures(post.detail('pics'))),
    video: post.detail('video') ? filmAddress(Number(post.detail('video'))) : '0',
    quote_module: quote_module ?? null,
    quote_id: quote_module ? quotedId(ground, quote_module, quoted) : null,
    vote_title: post.vote?.title ?? null,
    vote_end_at: post.vote ? now + post.vote.end : null,
    contest_id: activityOf(ground, post.detail('activity')),
    price: Number(price ?? 0),
    support_preview: preview === 'none' ? '2' : '1',
    bounty: bounty ? Number(bounty) : null,
    bounty_left: bounty ? Number(bounty) : null,
    bounty_share: bounty ? Math.ceil(Number(bounty) / 4) : null,
    bounty_end_at: bounty ? now + seconds(bountyEnd) : null,
    added_at: at,
    updated_at: at,
    published_at: at,
  });
  const key = post.detail('key');
  if (key) ground.keys.set(key, id);
  place(ground, id, post);
  plantVote(ground, id, post);
  if (order) db.insert('shown_orders', { post_id: id, ...order });
  const replies = plantComments(ground, { comment_type: 'community_article', target_id: id }, post);
  plantMoney(ground, id, post);
  const likes = plantLikes(ground, id, post);
  // With 10 likes, 2 replies and a draw of 0.5 this is (40 + 24 + 9) × 1.8, rounded to 131.
  const readings = post.age > 0 ? Math.round((likes * 4 + replies * 12 + 9) * (1 + random(id)() * 1.6)) : 0;
  db.run('UPDATE posts SET likes = ?, replies = ?, readings = ? WHERE id = ?', likes, replies, readings, id);
  return id;
}

const quotables: Record<string, string> = {
  news_aritcle: 'news_articles',
  edu_course: 'courses',
  live_arrangement: 'live_courses',
  qa_question: 'questions',
};

/** A post by its key, anything else by a word of its title. */
function quotedId({ db, keys }: Ground, module: string, quoted: string): number {
  const table = quotables[module];
  // A module that is not among the quotables is looked up by key, after the first character of
  // `quoted` is dropped.
  const id = table
    ? db.get<{ id: number }>(`SELECT id FROM ${table} WHERE instr(title, ?) > 0`, quoted)?.id
    : keys.get(quoted.slice(1));
  if (id === undefined) throw new Error(`Nothing to quote: ${module} ${quoted}`);
  return id;
}

/**
 * An unknown code gives null and no error, unlike an unknown quote or group.
 */
const activityOf = ({ db }: Ground, code = ''): number | null =>
  db.get<{ id: number }>('SELECT id FROM contests WHERE code = ?', code)?.id ?? null;

/** Into its topics and its group. */
function place({ db, now, groups }: Ground, id: number, { content, detail }: WrittenPost): void {
  intoTopics({ db, now }, id, content, { uid: null, from: now - 40 * day });
  // `group=name,one+two` sets the columns group_one and group_two to '1', so each flag needs such
  // a column in post_groups.
  const [group = '', flags = ''] = detail('group')?.split(',') ?? [];
  const group_id = groups.get(group);
  if (group && group_id === undefined) throw new Error(`There is no group "${group}"`);
  if (group_id !== undefined) {
    const group_flags = Object.fromEntries(
      flags
        .split('+')
        .filter(Boolean)
        .map((flag) => [`group_${flag}`, '1']),
    );
    db.insert('post_groups', { post_id: id, group_id, ...group_flags });
  }
  mention(db, 'community_article', id, content);
}

function plantVote(ground: Ground, id: number, { vote, age }: WrittenPost): void {
  if (!vote) return;
  const { db, now } = ground;
  // One stretch of the crowd covers all options together, and splice() below takes each option's
  // people off its front, so nobody is handed to two options. With 40 and 25 votes the first 40 go
  // to one and the next 25 to the other; if the crowd is too small, the last options get fewer.
  const voters = some(
    ground,
    id * 41,
    vote.options.reduce((sum, { votes }) => sum + votes, 0),
  );
  for (const { content, votes } of vote.options) {
    const option_id = db.insert('vote_options', { kind: 'post', target_id: id, content });
    castVotes(ground, 'post', id, option_id, voters.splice(0, votes), now - age, now + vote.end);
  }
}

interface Commented {
  comment_type: string;
  target_id: number;
}

/** Gives how many there are, with their replies. */
export function plantComments(ground: Ground, target: Commented, { age, comments }: WrittenPost): number {
  const { db, now } = ground;
  let [count, at] = [0, now - age];
  const total = comments.reduce((sum, { replies }) => sum + 1 + replies.length, 0);
  const draw = random(target.target_id + 5);
  const comment = (nickname: string, content: string, floor_id: number, reply_id: number) => {
    count++;
    // Under a published post each comment moves the clock forward, by a part of the age or of 30
    // hours if that is less. Five comments in 10 hours have 6480 seconds each at most; a draw of
    // 0.5 takes 65% of that, 4212.
    at += Math.floor((Math.min(age, 30 * hour) * 0.9 * (0.3 + draw() * 0.7)) / total);
    const row = { ...target, floor_id, reply_id, uid: uidOf(ground, nickname) };
    const comment_id = db.insert('comments', { ...row, content, added_at: at });
    mention(db, 'comment', comment_id, content);
    return comment_id;
  };
  for (const { nickname, content, replies } of comments) {
    const floor = comment(nickname, content, 0, 0);
    let last = 0;
    // "++" stores reply_id 0, "++>" the id of the reply just before it; both keep the top comment
    // as floor_id.
    for (const reply of replies) last = comment(reply.nickname, reply.content, floor, reply.answersReply ? last : 0);
    if (replies.length) db.run('UPDATE comments SET replies = ? WHERE id = ?', replies.length, floor);
  }
  return count;
}

/** More for those who are known, fewer in the first hours. People like what is new, as they read it. */
function plantLikes(ground: Ground, id: number, { nickname, age, comments, detail }: WrittenPost): number {
  const { db, now, crowd } = ground;
  const fans = db.count('SELECT COUNT(*) FROM follows WHERE followed_uid = ?', uidOf(ground, nickname));
  if (age <= 0) return 0;
  // A factor, not a flag: 0.5 at six hours, and 1 from 18 hours on.
  const isFresh = Math.min(1, 0.25 + age / day);
  // 20 fans and 3 comments on a day-old post give 28, and a draw of 0.5 makes that 25 likes. A
  // `likes` detail takes the place of this number.
  const drawn = (fans * 0.5 + 6 + comments.length * 4) * isFresh * (0.4 + random(id + 11)());
  const likers = some(ground, id * 29, Math.min(Number(detail('likes') ?? Math.round(drawn)), crowd.length));
  // Squaring the place crowds the likes towards publication: of 9 likers the first comes after 1%
  // of the span, the fifth after 25%, the last after 81%. The span is the age, at most nine days.
  db.run(
    `INSERT INTO likes SELECT 'community_article', ?1, value, 
       CAST(?2 - ?3 + MIN(?3, ${9 * day}) * (key + 1.0) * (key + 1) / ?4 / ?4 AS INTEGER) FROM json_each(?5)`,
    id,
    now,
    age,
    likers.length + 1,
    JSON.stringify(likers),
  );
  return likers.length;
}
