import type { Database } from '../db/database.ts';
import { changeSupport } from '../institution/institution.ts';
import { playedWebChat } from '../institution/web-chat.ts';

/** One has only its chat in a host application, another can't be reached at all. */
const [hostOnly, silent] = [7, 8];

export function seedSupport(db: Database): void {
  for (const { id } of db.all<{ id: number }>('SELECT id FROM institutions ORDER BY id')) {
    changeSupport(db, id, {
      can_contact: id === silent ? 0 : 1,
      online_cs_url: [hostOnly, silent].includes(id) ? '' : playedWebChat,
      online_cs_mzmzid: `cs${8000 + id}`,
    });
  }
}
