import type { Call } from '../call.ts';
import { minute } from '../durations.ts';
import { perWorld } from '../per-world.ts';
import { shortName } from '../recent.ts';
import { type Message, Refusal } from '../refusal.ts';
import { isPassword } from './passwords.ts';

const allowedFailures = 5;
const failuresCountFor = 15 * minute;
const lastAttempts = perWorld(() => new Map<string, Promise<unknown>>());

/**
 * Whether a password is the stored one. After some wrong ones for this account it says `tooMany`, also to the right one.
 * Attempts are looked at one after the other: many at once would all find the count as it was.
 */
export async function isRightPassword(
  call: Call,
  { account: named, password, stored }: { account: string; password: string; stored: string | null },
  tooMany: Message,
): Promise<boolean> {
  const account = shortName(named);
  const attempts = lastAttempts(call.world);
  const attempt = Promise.resolve(attempts.get(account)).then(async () => {
    refuseAfterFailures(call, account, tooMany);
    const isRight = await isPassword(password, stored);
    if (isRight) call.db.run('DELETE FROM login_failures WHERE account = ?', account);
    else {
      call.db.run('DELETE FROM login_failures WHERE failed_at <= ?', call.now - failuresCountFor);
      call.db.insert('login_failures', { account, failed_at: call.now });
    }
    return isRight;
  });
  const ended: Promise<void> = attempt.then(forget, forget);
  attempts.set(account, ended);
  return attempt;

  function forget(): void {
    if (attempts.get(account) === ended) attempts.delete(account);
  }
}

function refuseAfterFailures(call: Call, account: string, tooMany: Message): void {
  const failures = call.db.count(
    'SELECT COUNT(*) FROM login_failures WHERE account = ? AND failed_at > ?',
    account,
    call.now - failuresCountFor,
  );
  if (failures >= allowedFailures) throw new Refusal(tooMany);
}
