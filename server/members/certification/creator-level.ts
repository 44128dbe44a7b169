/*
 * Works out a creator's level from 1 to 10 by counting the articles he has now and what they
 * earned. The highest level reached is stored in the users row, so reading a level also writes.
 * levelOf stores first and then measures the current deeds against the level after the stored one.
 */
import type { CreatorLevel } from '../../../contract/members/my_publish.ts';
import type { Database } from '../../db/database.ts';

interface Deeds {
  articles: number;
  likes: number;
  replies: number;
  creams: number;
}

/** What the levels from 2 to 10 want in all. */
const levels: readonly Deeds[] = [
  { articles: 1, likes: 10, replies: 1, creams: 0 },
  { articles: 3, likes: 50, replies: 5, creams: 0 },
  { articles: 6, likes: 120, replies: 15, creams: 0 },
  { articles: 12, likes: 300, replies: 40, creams: 1 },
  { articles: 20, likes: 600, replies: 80, creams: 2 },
  { articles: 35, likes: 1200, replies: 150, creams: 4 },
  { articles: 60, likes: 2500, replies: 300, creams: 8 },
  { articles: 100, likes: 5000, replies: 600, creams: 15 },
  { articles: 150, likes: 10_000, replies: 1200, creams: 30 },
];

const deedsOf = (db: Database, uid: number): Deeds =>
  db.get<Deeds>(
    `SELECT COUNT(*) AS articles, COALESCE(SUM(likes), 0) AS likes, COALESCE(SUM(replies), 0) AS replies,
       COALESCE(SUM((SELECT COUNT(*) FROM post_groups WHERE post_id = p.id AND group_cream = '1')), 0) AS creams
     FROM posts p WHERE uid = ? AND type IN ('2', '6') AND private = '' AND deleted_at IS NULL`,
    uid,
  ) ?? { articles: 0, likes: 0, replies: 0, creams: 0 };

/**
 * Every deed must suffice; a surplus of one doesn't make up for another.
 */
const names = ['articles', 'likes', 'replies', 'creams'] as const;

/** Writes the level down that somebody has reached, and gives it. He keeps it, whatever he deletes later. */
export function reachLevel(db: Database, uid: number): number {
  const deeds = deedsOf(db, uid);
  // The first row that isn't met decides. With 3 articles, 50 likes and 4 replies, index 1 fails
  // for its 5 replies, so the level is 2. Nothing missed gives 9 + 1 = 10.
  const missed = levels.findIndex((level) => names.some((name) => deeds[name] < level[name]));
  const reached = missed < 0 ? levels.length + 1 : missed + 1;
  db.run('UPDATE users SET creator_level = MAX(creator_level, ?) WHERE uid = ?', reached, uid);
  return db.count('SELECT creator_level FROM users WHERE uid = ?', uid);
}

/** The level, and what the next one still wants. */
export function levelOf(db: Database, uid: number): CreatorLevel {
  const level = reachLevel(db, uid);
  const deeds = deedsOf(db, uid);
  // Index level - 1 holds the wants of the next level: at level 2 with one article, 3 - 1 = 2 are
  // missing. Level 10 has no next row, which gives 0.
  const missing = (name: keyof Deeds) => String(Math.max(0, (levels[level - 1]?.[name] ?? 0) - deeds[name]));
  return {
    level: String(level),
    good_article: missing('articles'),
    good_article_zan: missing('likes'),
    good_article_reply: missing('replies'),
    good_article_cream: missing('creams'),
  };
}
