import type { Database } from '../db/database.ts';
import { changeSupport } from '../institution/institution.ts';

/**
 * The first institution has a web chat: a page of this server under its other name, so that it is an outside one. The
 * port joins it in the answer.
 */
const webChat = 'http://127.0.0.1/vantorelle/web-chat.html';

export function seedSupport(db: Database): void {
  for (const { id } of db.all<{ id: number }>('SELECT id FROM institutions ORDER BY id')) {
    changeSupport(db, id, {
      can_contact: id % 4 ? 1 : 0,
      online_cs_url: id === 1 ? webChat : '',
      online_cs_mzmzid: `cs${8000 + id}`,
    });
  }
}
