/*
 * Stores drafts and decides, when one is saved from several places, whether the text goes into the
 * known row, back under a former id or into a new draft. What has no column of its own is kept as
 * JSON in `settings`. Each change raises `revision`; clients send the one they saw last, and
 * together with `editor` it shows whether somebody else has written since. Changes and deletions
 * are bound to the user's uid, so a foreign id acts like a missing one.
 */
import type { z } from 'zod';
import type { ArticleDraft, draft, DraftListExtras, DraftType } from '../../contract/community/draft.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { once } from '../base/once.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { Refusal } from '../base/refusal.ts';
import { found } from '../base/search.ts';
import { beginning, plainText } from '../base/texts.ts';

interface DraftRow {
  id: number;
  type: DraftType;
  title: string;
  content: string;
  images: string;
  settings: string;
  saved_at: number;
  revision: number;
}

type Settings = Omit<ArticleDraft, 'id' | 'revision' | 'type' | 'title' | 'content' | 'image'>;
type Saved = Omit<
  z.output<(typeof draft)['community/draft/add_article_draft']['body']>,
  'id' | 'request_id' | 'revision' | 'image' | 'images'
> & { images: readonly string[] };

/** More than two lines of it are never shown. */
const shownLength = 200;

export const draftHandlers: HandlersOf<typeof draft> = {
  'community/draft/add_article_draft': ({ id, request_id, revision, image = [], images = image, ...rest }, call) => {
    const draft = { ...rest, images };
    // `rowOf` gives seven keys, and `change` builds its column list from them, so a new key needs
    // another question mark there.
    const row = rowOf(draft, call);
    const make = (known?: { id: number }) => call.db.insert('drafts', { ...known, uid: call.user(), ...row });
    const change = (known: number) =>
      call.db.run(
        `UPDATE drafts SET (${Object.keys(row).join(', ')}) = (?, ?, ?, ?, ?, ?, ?), revision = revision + 1
         WHERE id = ? AND uid = ?`,
        ...Object.values(row),
        known,
        call.user(),
      ).changes > 0;
    // A row at revision 3, last written by b, has moved on for c with revision 1, but not for b,
    // whose last answer may have got lost. If it hasn't moved on, it is changed, or made again
    // when it was this user's before. An id that fits neither goes on below like a new text.
    if (id && !hasMovedOn(call, id, revision, draft.editor)) {
      if (change(id) || (isFormer(call, id) && make({ id }))) return savedAs(call, id);
    } else if (id && isStored(call, id, row)) return savedAs(call, id);
    // The answer to the first save may have got lost, and more been written since.
    const first = once(call, 'draft', request_id, make);
    // A new row already holds this text. One found by its `request_id` is changed, and if it has
    // been deleted meanwhile, a fresh draft is made.
    return savedAs(call, first.isNew || change(first.id) ? first.id : make());
  },

  'community/draft/get_article_draft': ({ id, type: kind }, call) => {
    const row = call.db.get<DraftRow>(
      `SELECT * FROM drafts WHERE id = ?1 AND uid = ?2 AND ?3 IN ('', type)`,
      id,
      call.user(),
      kind,
    );
    if (!row) throw new Refusal(['草稿不存在或已删除', '草稿不存在或已刪除', 'This draft no longer exists']);
    const { type, title, content, images, settings, revision } = row;
    // The settings can't cover the other fields, as `rowOf` takes those out before it stores the
    // rest.
    const held = { image: JSON.parse(images) as string[], ...(JSON.parse(settings) as Settings) };
    return { id: String(id), revision: String(revision), type, title, content, ...held };
  },

  'community/draft/del_draft': ({ id, revision, editor }, call) => {
    // The answer is the same as after a deletion, but the newer text stays.
    if (hasMovedOn(call, id, revision, editor)) return null;
    call.db.run('DELETE FROM drafts WHERE id = ? AND uid = ?', id, call.user());
    return null;
  },

  'community/draft/get_draft_list': (query, call) => {
    // Both time limits are inclusive, and an `etime` of 0 sets none. The keyword is not in the
    // SQL, because it is searched in the plain text, which is worked out from each row.
    const rows = call.db.all<DraftRow>(
      `SELECT * FROM drafts WHERE uid = ?1 AND ?2 IN ('', type) AND saved_at >= ?3 AND (?4 = 0 OR saved_at <= ?4)
       ORDER BY saved_at DESC, id DESC`,
      call.user(),
      query.type,
      query.btime,
      query.etime,
    );
    const idsNow = () =>
      found(rows, query.keyword, ({ type, title, content }) => [title, plainText(type, content)]).map(({ id }) => id);
    const list = inOrder(pageOf(call, 'drafts', query, idsNow), rows, ({ id }) => id).map((row) => ({
      id: String(row.id),
      type: row.type,
      title: row.title.trim(),
      content: beginning(plainText(row.type, row.content).trim(), shownLength),
      image: JSON.parse(row.images) as string[],
      addtime: String(row.saved_at),
    }));
    return new Envelope(list, { extras: countsOf(call) });
  },
};

/**
 * `editor` has a column of its own and must stay out of `settings`: `isStored` compares those as
 * text, and the same draft from another phone would never be equal.
 */
const rowOf = ({ type, title, content, images, editor, ...settings }: Saved, { now }: Call) => ({
  type,
  title,
  content,
  images: JSON.stringify(images),
  settings: JSON.stringify(settings),
  saved_at: now,
  editor,
});

const savedAs = ({ db }: Call, id: number) => ({
  id: String(id),
  revision: String(db.count('SELECT revision FROM drafts WHERE id = ?', id)),
});

/** Somebody has gone on in it on another phone, or in another tab. */
const hasMovedOn = ({ db, viewer = 0 }: Call, id: number, revision: number, editor: string): boolean =>
  revision > 0 &&
  !!db.get(
    'SELECT 1 FROM drafts WHERE id = ? AND uid = ? AND revision <> ? AND editor <> ?',
    id,
    viewer,
    revision,
    editor,
  );

/** Another phone has saved the same: a copy would be published beside it. */
const isStored = ({ db, viewer = 0 }: Call, id: number, row: ReturnType<typeof rowOf>): boolean =>
  !!db.get(
    `SELECT 1 FROM drafts WHERE id = ? AND uid = ? AND type = ? AND title = ? AND content = ? AND images = ? AND settings = ?`,
    ...[id, viewer, row.type, row.title, row.content, row.images, row.settings],
  );

/**
 * Made by this user, and gone since then: published by a request whose answer got lost, or deleted on another phone. The
 * pages that still show it go on under the same id.
 */
const isFormer = ({ db, viewer = 0 }: Call, id: number): boolean =>
  !!db.get(`SELECT 1 FROM creations WHERE uid = ? AND kind = 'draft' AND id = ?`, viewer, id);

function countsOf({ db, viewer = 0 }: Call): DraftListExtras {
  // instr gives the place of the type among the digits: 2 is second in '123', and in '1' it is
  // missing, which gives 0.
  const count = (types: string) =>
    String(db.count(`SELECT COUNT(*) FROM drafts WHERE uid = ? AND instr(?, type) > 0`, viewer, types));
  return { total: count('123'), weitie_num: count('1'), good_article_num: count('2'), shipin_num: count('3') };
}
