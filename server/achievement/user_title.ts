/*
 * Answers which badges somebody holds, which of them are on show, and how far the others are. Held
 * badges come from user_titles, names and pictures from titleRecord, and the wall combines both
 * with the fixed tables of titles and deeds. The two requests that choose what to show go through
 * showTitles, whose refusal becomes notEarned.
 */
import type { TitleGroup, userTitle } from '../../contract/achievement/user_title.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { Refusal, textIn } from '../base/refusal.ts';
import { type DeedName, deedNamed, deeds } from '../base/rewards/deed-table.ts';
import { titleGroups, titles } from '../base/rewards/title-table.ts';
import { shownTitles, showTitles, titleRecord } from '../base/rewards/titles.ts';

const notEarned = () =>
  new Refusal(['你还没有获得这枚勋章', '你還沒有獲得這枚勳章', "You haven't earned this badge yet"]);

const recordOf = ({ language }: Call, id: number) => {
  const { name, image } = titleRecord(id, language);
  return { id: String(id), code: String(id), name, image };
};

/**
 * The badge awarded last comes first, and paging relies on this order.
 */
const heldBy = ({ db }: Call, uid: number) =>
  db.all<{ title_id: number }>('SELECT title_id FROM user_titles WHERE uid = ? ORDER BY awarded_at DESC', uid);

export const userTitleHandlers: HandlersOf<typeof userTitle> = {
  'achievement/user_title/get': ({ page, pageSize, select_to_show }, call) => {
    const { viewer = 0 } = call;
    // Both sources are reduced to numeric ids, since shownTitles gives them as text.
    const ids =
      select_to_show === '1'
        ? shownTitles(call, viewer).map(({ id }) => Number(id))
        : heldBy(call, viewer).map(({ title_id }) => title_id);
    // The whole list is read and then cut: page 2 of 10 takes the positions 10 to 19. A page
    // beyond the end is empty.
    return ids.slice((page - 1) * pageSize, page * pageSize).map((id) => recordOf(call, id));
  },

  'achievement/user_title/wall': ({ uid }, call) => wallOf(call, uid),

  'achievement/user_title/select_to_show': ({ title_ids }, call) => {
    // A badge named twice counts once. A falsy result means that the choice was not accepted.
    if (!showTitles(call.db, call.user(), [...new Set(title_ids)])) throw notEarned();
    return null;
  },

  'achievement/user_title/select_to_one_show': ({ title_id }, call) => {
    if (!showTitles(call.db, call.user(), [title_id])) throw notEarned();
    return null;
  },
};

/**
 * Lists every title of every group, held or not, for the given user, who needn't be the one
 * asking. The sets are built once, so each title needs no query of its own to see whether it is
 * held or shown.
 */
function wallOf(call: Call, uid: number): TitleGroup[] {
  const held = new Set(heldBy(call, uid).map(({ title_id }) => title_id));
  const shown = new Set(shownTitles(call, uid).map(({ id }) => Number(id)));
  return Object.entries(titleGroups).map(([code, name]) => ({
    code,
    name: textIn(call.language, name),
    items: Object.entries(titles)
      .filter(([, { group }]) => group === code)
      .map(([key, { how }]) => {
        // Keys of an object are text, while the sets hold numbers; without the conversion nothing
        // would match.
        const id = Number(key);
        const got = held.has(id);
        return {
          ...recordOf(call, id),
          got: got ? '1' : '0',
          shown: shown.has(id) ? '1' : '0',
          how: textIn(call.language, how),
          progress: got ? '' : progressOf(call, uid, id),
        };
      }),
  }));
}

/** How often somebody has done what earns a title, of how often it takes. */
function progressOf({ db }: Call, uid: number, id: number): string {
  for (const name of Object.keys(deeds) as DeedName[]) {
    // A deed's `titles` maps how often it must be done to the title it earns. With an entry of 50
    // for title 7, somebody with 12 such deeds gets "12/50" for title 7.
    const [needed] = Object.entries(deedNamed(name).titles ?? {}).find(([, title]) => title === id) ?? [];
    if (needed) return `${db.count('SELECT COUNT(*) FROM deeds WHERE uid = ? AND deed = ?', uid, name)}/${needed}`;
  }
  // No deed earns this title, so there is nothing to count.
  return '';
}
