import { randomInt } from 'node:crypto';
import type { Call } from '../base/call.ts';

/** Seconds until a parcel is sent. */
const packing = 60;

/** From then on its order tells where it is. */
export function sendParcels({ db, now }: Pick<Call, 'db' | 'now'>): void {
  const due = db.all<{ id: number }>(
    `SELECT c.id FROM user_goods c JOIN goods g ON g.id = goods_id
     WHERE type = 'parcel' AND used_at IS NULL AND bought_at <= ?`,
    now - packing,
  );
  for (const { id } of due) {
    const logistics = `SF${randomInt(1e6, 1e7)}${randomInt(1e5, 1e6)}`;
    db.update('user_goods', id, { used_at: now, logistics_company: '顺丰速运', logistics });
  }
}
