import type { Database } from '../db/database.ts';
import { hashPassword } from '../members/passwords.ts';

/** The accounts that the README tells to sign in with. */
export const demoPassword = 'vant2027';
const accounts = [
  { uid: 1001, nickname: '唐小满', username: 'demo1', phone: '13800138001', sex: '1', exp_level: 4, coins: 268050 },
  { uid: 1002, nickname: '何知夏', username: 'demo2', phone: '13800138002', sex: '2', exp_level: 8, coins: 1250000 },
  { uid: 1003, nickname: '陆一鸣', username: 'demo3', phone: '13800138003', sex: '1', exp_level: 7, coins: 96000 },
];

export async function seedPeople(db: Database, now: number): Promise<void> {
  const salt = Buffer.from('a fixed demo one');
  const password = await hashPassword(demoPassword, salt);
  for (const account of accounts) db.insert('users', { ...account, password, registered_at: now - 400 * 86_400 });
}
