import type { z } from 'zod';
import { article } from '../../../contract/community/article.ts';
import type { Call } from '../../base/call.ts';
import { isFollowed } from '../../base/people.ts';
import { isListed, isListedAtHome, viewerOf } from '../../base/post-row.ts';
import { found } from '../../base/search.ts';
import { plainText, topicsIn } from '../../base/texts.ts';
import type { Value } from '../../db/database.ts';
import { recommended } from './recommend.ts';
import { withSimilar } from './similar.ts';

const { body } = article['community/article/get_article'];
type ListQuery = z.output<typeof body>;
export const listQuery = (members: z.input<typeof body>): ListQuery => body.parse(members);

type Filter = [name: keyof ListQuery, condition: string, prepare?: (value: string) => Value];

/** What each member of a query asks for. An empty one asks for nothing, nor does a flag that is "0". */
const filters: Filter[] = [
  ['type', 'p.type = ?'],
  ['category', 'p.category = ?'],
  ['author_uid', 'p.uid = ?', Number],
  ['aid', 'p.id = ?', Number],
  [
    'join_proposal_id',
    `? IN (SELECT c.id FROM contests c WHERE c.id = p.contest_id
      OR EXISTS (SELECT 1 FROM post_topics t JOIN topics ON topics.id = t.topic_id
        WHERE t.post_id = p.id AND topics.title = c.apply_topic))`,
    Number,
  ],
  ['group_type', 'p.type = ?'],
  [
    'topic_title',
    'p.id IN (SELECT t.post_id FROM post_topics t JOIN topics ON topics.id = t.topic_id WHERE topics.title = ?)',
    (title) => title.replaceAll('#', '').trim(),
  ],
];

/** The same of a circle in which a post lies. They hold for one circle together: in another one it may be pinned. */
const groupFilters: Filter[] = [
  ['group_id', 'g.group_id = ?', Number],
  ['group_top', 'g.group_top = ?'],
  ['group_cream', 'g.group_cream = ?'],
  ['group_notice', 'g.group_notice = ?'],
  ['group_preview', 'g.group_preview = ?'],
  ['group_master', 'c.uid = p.uid AND ? = 1', Number],
];

/** The ids of all posts that a query means, the first one first. */
export function idsFor(call: Call, query: ListQuery): number[] {
  const isHome = !!call.viewer && Number(query.author_uid) === call.viewer;
  const conditions = [isHome ? isListedAtHome : isListed];
  const values: Value[] = [viewerOf(call), call.now];
  const asked = (wishes: Filter[]): string[] =>
    wishes
      .filter(([name]) => String(query[name]).trim() && !(name.startsWith('group_') && String(query[name]) === '0'))
      .map(([name, condition, prepare = String]) => {
        values.push(prepare(String(query[name])));
        return condition.replace('?', `?${values.length}`);
      });
  conditions.push(...asked(filters));
  const place = asked(groupFilters).join(' AND ');
  if (place) {
    const places = 'post_groups g JOIN groups c ON c.id = g.group_id';
    conditions.push(`EXISTS (SELECT 1 FROM ${places} WHERE g.post_id = p.id AND ${place})`);
  }
  if (query.sort === 'attention') {
    conditions.push(`${isFollowed('p.uid')}`);
  }
  const from = `FROM posts p JOIN users u USING (uid) WHERE ${conditions.join(' AND ')}`;
  if (query.keyword.trim()) return searched(call, query.keyword, from, values);
  if (query.sort === 'recommend') return recommended(call, from, values);
  const ids = ordered(call, query.sort, from, values);
  return query.sort === 'attention' && query.no_atac === '0' ? withSimilar(call, ids) : ids;
}

interface Searched {
  id: number;
  type: string;
  title: string;
  content: string;
  nickname: string;
}

/** Titles and topics count more than names, names more than the text; what is to be paid for is not searched. */
function searched({ db }: Call, keyword: string, from: string, values: Value[]): number[] {
  const posts = db.all<Searched>(
    `SELECT p.id, p.type, p.title, IIF(p.price > 0, '', p.content) AS content, u.nickname ${from}
     ORDER BY p.published_at DESC, p.id DESC`,
    ...values,
  );
  return found(posts, keyword, ({ type, title, content, nickname }) => {
    const text = plainText(type, content);
    return [[title, ...topicsIn(text)].join(' '), nickname, text];
  }).map(({ id }) => id);
}

/** What isn't out yet stands where its author wrote it. */
const newest = 'IIF(p.published_at > ?2, p.added_at, p.published_at) DESC, p.id DESC';
const heat = 'p.likes * 3 + p.replies * 5 + p.readings / 20';
/** An author's second best counts half, his third best a third: the list is not his alone. */
const hottest = `(${heat}) / ROW_NUMBER() OVER (PARTITION BY p.uid ORDER BY ${heat} DESC) DESC, p.id DESC`;

const ordered = ({ db }: Call, sort: string, from: string, values: Value[]): number[] =>
  db
    .all<{ id: number }>(`SELECT p.id ${from} ORDER BY ${sort === 'hot' ? hottest : newest}`, ...values)
    .map(({ id }) => id);

/**
 * How many posts of a list came after the one that a reader has marked. A planned post has its id long before. Whoever has
 * never looked at the list misses nothing of it.
 */
export function newerThan(call: Call, marked: string, members: z.input<typeof body>): number {
  const mark = Number(marked) || 0;
  if (!mark) return 0;
  const ids = idsFor(call, listQuery(members));
  const place = ids.indexOf(mark);
  return place < 0 ? ids.filter((id) => id > mark).length : place;
}
