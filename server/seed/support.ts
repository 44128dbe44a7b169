import type { Database } from '../db/database.ts';
import { changeSupport } from '../institution/institution.ts';

/**
 * Institutions have a web chat: a page of this server under its other name, so that it is an outside one. The port joins
 * it in the answer.
 */
const webChat = 'http://127.0.0.1/vantorelle/web-chat.html';
/** One has only its chat in a host application, another can't be reached at all. */
const [hostOnly, silent] = [7, 8];

export function seedSupport(db: Database): void {
  for (const { id, name } of db.all<{ id: number; name: string }>('SELECT id, name FROM institutions ORDER BY id')) {
    const ownChat = id === 1 ? webChat : `${webChat}?of=${encodeURIComponent(name)}`;
    changeSupport(db, id, {
      can_contact: id === silent ? 0 : 1,
      online_cs_url: [hostOnly, silent].includes(id) ? '' : ownChat,
      online_cs_mzmzid: `cs${8000 + id}`,
    });
  }
}
