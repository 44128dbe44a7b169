/*
 * Lets users make invitation codes, look through them, and earn points when a newcomer registers
 * with one. A code is open while it has uses left and its end, if it has one, lies ahead; `isOver`
 * decides this for the lists, the limit on new codes and the registration alike.
 * `comeByInvitation` is called from outside with the newcomer's uid and moves a use from `remain`
 * to `used`.
 */
import { randomInt } from 'node:crypto';
import type { InvitationCode, invitationCode } from '../../../contract/members/invitation_code.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { once } from '../../base/once.ts';
import { type Message, Refusal, textIn } from '../../base/refusal.ts';
import { awardPoints } from '../../base/rewards/prizes.ts';

interface CodeRow {
  id: number;
  uid: number;
  code: string;
  type: InvitationCode['type'];
  /**
   * JSON of one text per language, parsed in `recordOf`.
   */
  title: string;
  remain: number;
  used: number;
  award: number;
  end_at: number | null;
}

/**
 * A code made by a user works five times at 100 points each, and he may have ten such codes open
 * at once.
 */
const ordinary = { uses: 5, award: 100, atOnce: 10 };
/** Without those that look like others. */
const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/**
 * Over at the very second of `end_at`; without one, only when no uses are left.
 */
const isOver = ({ now }: Call, { remain, end_at }: CodeRow) => !remain || (end_at !== null && end_at <= now);

function recordOf(call: Call, row: CodeRow, count = row.remain): InvitationCode {
  const { code, type, title, award, end_at } = row;
  // A code that is over gets status '3' and no link. An open one gets '1' without an end and '2'
  // with one.
  const isDone = isOver(call, row);
  return {
    code,
    type,
    title: textIn(call.language, JSON.parse(title) as Message),
    remain: String(count),
    end_time: String(end_at ?? ''),
    invite_award: award ? textIn(call.language, [`${award} 积分`, `${award} 積分`, `${award} points`]) : '',
    share_url: isDone ? '' : `${call.origin}/#/tabs/ucenter/register?invitation_code=${code}`,
    activity_status: isDone ? '3' : end_at === null ? '1' : '2',
  };
}

const codesOf = ({ db, viewer = 0 }: Call) =>
  db.all<CodeRow>('SELECT * FROM invitation_codes WHERE uid = ? ORDER BY made_at DESC, id DESC', viewer);

/** What the filters of the history let through. */
const filters = new Map<string, (call: Call, row: CodeRow) => boolean>([
  ['0', (call, row) => !row.used && !isOver(call, row)],
  ['1', (_call, row) => row.used > 0],
  ['2', isOver],
]);
/**
 * Under this filter the `remain` of the answer holds the uses made: a code used twice with three
 * left says "2", elsewhere "3". A filter that isn't in the map lets all codes through.
 */
const used = '1';

export const invitationCodeHandlers: HandlersOf<typeof invitationCode> = {
  'members/invitation_code/get_my_code': (_body, call) => {
    const codes = codesOf(call).filter((row) => !isOver(call, row));
    return (['1', '2', '3'] as const).map((type) => ({
      type,
      code_data: codes.filter((row) => row.type === type).map((row) => recordOf(call, row)),
    }));
  },

  'members/invitation_code/generated_code': ({ request_id }, call) => {
    once(call, 'invitation code', request_id, () => makeCode(call));
    return null;
  },

  'members/invitation_code/my_code_history': ({ page, pageSize, type }, call) =>
    codesOf(call)
      .filter((row) => filters.get(type)?.(call, row) ?? true)
      .slice((page - 1) * pageSize, page * pageSize)
      .map((row) => recordOf(call, row, type === used ? row.used : row.remain)),
};

function makeCode(call: Call): number {
  // Only open codes of type '1' count, so used up or expired ones make room for new ones.
  const open = codesOf(call).filter((row) => row.type === '1' && !isOver(call, row));
  if (open.length >= ordinary.atOnce) {
    throw new Refusal(['先把已有的邀请码用掉吧', '先把已有的邀請碼用掉吧', 'Use up the codes you have first']);
  }
  // `randomInt` leaves out its upper bound, so each index fits. 32 characters in 8 places give
  // about 1.1 million million codes.
  const code = Array.from({ length: 8 }, () => letters[randomInt(letters.length)]).join('');
  const { uses: remain, award } = ordinary;
  return call.db.insert('invitation_codes', { uid: call.user(), code, remain, award, made_at: call.now });
}

/** Thanks whoever has invited a newcomer. A code that is unknown or over keeps nobody from registering. */
export function comeByInvitation(call: Call, newcomer: number, code: string): void {
  const { db, now, world } = call;
  // Codes are made in capitals, so ' abcd2345 ' typed by hand still finds ABCD2345.
  const row = db.get<CodeRow>('SELECT * FROM invitation_codes WHERE code = ?', code.trim().toUpperCase());
  if (!row || isOver(call, row)) return;
  // The invitation, the use and the points belong together: if one fails, none is kept. The check
  // above ensures that `remain` isn't 0 here.
  db.transaction(() => {
    db.insert('invitations', { uid: newcomer, code_id: row.id, came_at: now });
    db.run('UPDATE invitation_codes SET remain = remain - 1, used = used + 1 WHERE id = ?', row.id);
    if (row.award) awardPoints(world, row.uid, row.award, 'invitation', String(newcomer));
  });
}
