import type { World } from '../base/call.ts';
import { day } from '../base/durations.ts';
import { sendNotice } from './messages.ts';
import { fraudWarning } from './notices.ts';

/** Whoever writes these may be after the other one's money. */
const suspicious =
  /转账|轉帳|汇款|匯款|打款|保证金打到|验证码|驗證碼|银行卡号|銀行卡號|稳赚|穩賺|包赚|包賺|wire transfer|guaranteed profit/;

const pause = day;

/** Warns two people once a day when one of them talks like that. */
export function warnOfFraud(world: World, chat: number, messageId: number): void {
  const message = world.db.get<{ uid: number; words: string }>(
    'SELECT uid, words FROM chat_messages WHERE id = ?',
    messageId,
  );
  if (!message || !suspicious.test(message.words)) return;
  const isWarned = world.db.get(
    `SELECT 1 FROM chat_messages WHERE chat_id = ? AND msg_type = '3' AND sent_at > ?`,
    chat,
    world.now() - pause,
  );
  if (!isWarned) sendNotice(world, chat, message.uid, '3', fraudWarning);
}
