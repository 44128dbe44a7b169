/*
 * Stores the unfinished posts of one account. Each written draft is turned into a row whose
 * settings hold further JSON inside JSON, and whose group is looked up by name. The groups must
 * therefore be seeded before, or the drafts lose theirs without an error.
 */
import type { DraftExt, DraftType } from '../../contract/community/draft.ts';
import { hour } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { sceneAddress } from '../files/addresses.ts';
import { articleMarkup } from './posts/markup.ts';

interface WrittenDraft {
  type: DraftType;
  /** Since it was last saved. */
  hours: number;
  title?: string;
  /**
   * For type '2' this is the source that articleMarkup turns into the stored text; other types are
   * stored as written.
   */
  content: string;
  images?: string[];
  vote?: { voteTitle: string; voteOption: string[] };
  group?: string;
  /**
   * Read for type '2' only, where it can override the `support_preview` set by default.
   */
  settings?: Record<string, string>;
}

/** What the reader among the accounts to sign in with has begun. */
const drafts: WrittenDraft[] = [
  {
    type: '1',
    hours: 5,
    content: '今晚只看不做。把上个月非农那天的截图翻出来贴在屏幕边上，提醒自己那十分钟有多贵。\n#非农怎么看#',
    images: [sceneAddress('board', 701), sceneAddress('chart', 702)],
    group: '黄金日内交流圈',
  },
  {
    type: '1',
    hours: 27,
    content: '复盘到一半，想听听大家的。',
    vote: { voteTitle: '你一天看几次账户？', voteOption: ['一次', '三次以内', '数不清'] },
  },
  { type: '1', hours: 94, content: '', images: [sceneAddress('desk', 703, 'tall')] },
  {
    type: '2',
    hours: 20,
    title: '下班以后学交易：第一年的作息表',
    content: `先说结论：能坚持下来的不是意志力，是早点吃晚饭。

## 七点到八点

只做一件事，把当天的计划和实际成交并排放着。不一样的地方用红笔圈出来，不写评语。

!notes:704

## 八点以后

关掉软件。这一条我花了五个月才做到。`,
    images: [sceneAddress('notes', 705, 'wide')],
    group: '新手村',
    settings: { permissions_type: '3', original_statement: '1' },
  },
  { type: '2', hours: 310, title: '年终奖到账之前，先写下不买什么', content: '' },
  { type: '3', hours: 130, content: '三分钟讲完我的记账表', images: [sceneAddress('table', 706, 'wide')] },
];

export function seedDrafts(db: Database, now: number): void {
  // Within a type the newest draft is written first, so going backwards inserts it last.
  // toReversed leaves the list itself as it is.
  for (const draft of drafts.toReversed()) {
    const { type, title = '', content, images = [], vote = {}, group, settings } = draft;
    // A draft without a group asks for the empty name and so finds nothing. The id is cast to text
    // because it goes into the JSON as a string.
    const known = db.get<{ id: string; name: string }>(
      'SELECT CAST(id AS TEXT) AS id, name FROM groups WHERE name = ?',
      group ?? '',
    );
    // `group` and `vote` are strings of JSON here and are wrapped again in `settings` below, so a
    // reader has to parse twice. Nothing chosen gives "[]" and "{}".
    const ext: DraftExt = {
      order: '',
      group: JSON.stringify(known ? [{ id: known.id, name: known.name }] : []),
      vote: JSON.stringify(vote),
      ...(type === '2' && { paid_reading: '0' }),
    };
    db.insert('drafts', {
      uid: 1001,
      type,
      title,
      content: type === '2' && content ? articleMarkup(content) : content,
      images: JSON.stringify(images),
      settings: JSON.stringify({ ext, ...(type === '2' && { support_preview: '1', ...settings }) }),
      saved_at: now - draft.hours * hour,
    });
  }
}
