import type { Database } from '../../db/database.ts';
import { pick } from '../../files/drawings/random.ts';
import { marketOf } from '../subjects.ts';
import { type Remark, remarksOn } from './remarks.ts';

/** Of the latest course that has begun in the room, else of the next one. */
const categoryIn = (db: Database, rid: number, now: number): string =>
  db.get<{ category: string }>(
    'SELECT category FROM live_courses WHERE rid = ?1 ORDER BY begin_at > ?2, ABS(begin_at - ?2) LIMIT 1',
    rid,
    now,
  )?.category ?? '';

/** What the words are between figures, which change. */
const fixedParts = ({ words }: Remark) => words.split(/\{\w+\}/);

/** Something that fits the room's course, and the market as it is now. Nothing comes again before all else was said. */
export function nextRemark(db: Database, rid: number, now: number, draw = Math.random): string {
  const category = categoryIn(db, rid, now);
  const said = db.all<{ msg: string; times: number }>(
    'SELECT msg, COUNT(*) AS times FROM live_messages WHERE rid = ? GROUP BY msg',
    rid,
  );
  const plain = new Map(said.map(({ msg, times }) => [msg, times]));
  const timesOf = (remark: Remark): number => {
    const parts = fixedParts(remark);
    if (parts.length === 1) return plain.get(remark.words) ?? 0;
    return said.filter(({ msg }) => parts.every((part) => msg.includes(part))).length;
  };
  const remarks = remarksOn(category).map((remark) => ({ ...remark, times: timesOf(remark) }));
  const fewest = Math.min(...remarks.map(({ times }) => times));
  const { words } = pick(
    draw,
    remarks.filter(({ times }) => times === fewest),
  );
  const { name, priceThen, written } = marketOf(category);
  return words.replace('{name}', name).replace('{price}', () => written(priceThen(db, now)));
}

/** Seconds: the teacher finishes his sentence first, and answers nothing old. */
const answered = { after: 12, within: 120 };

/** A question of the last minutes that the teacher hasn't answered yet, with his answer as a message. */
export function nextAnswer(db: Database, rid: number, now: number) {
  const answers = new Map(remarksOn(categoryIn(db, rid, now)).map(({ words, answer }) => [words, answer]));
  const asked = db.all<{ uid: number; msg: string; teacher: number }>(
    `SELECT m.uid, msg, r.uid AS teacher FROM live_messages m JOIN live_rooms r USING (rid)
     WHERE rid = ?1 AND m.uid <> r.uid AND gone = '' AND sent_at BETWEEN ?2 AND ?3 AND NOT EXISTS
       (SELECT 1 FROM live_messages a WHERE a.rid = ?1 AND a.uid = r.uid AND a.to_uid = m.uid AND a.id > m.id)
     ORDER BY m.id`,
    rid,
    now - answered.within,
    now - answered.after,
  );
  const question = asked.find(({ msg }) => answers.get(msg));
  if (!question) return undefined;
  const { uid: to_uid, msg, teacher: uid } = question;
  return { rid, uid, to_uid, msg: answers.get(msg) ?? '', atcontent: encodeURIComponent(msg), sent_at: now };
}
