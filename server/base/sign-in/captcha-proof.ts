import type { Call } from '../call.ts';
import { minute } from '../durations.ts';
import { Refusal } from '../refusal.ts';

/** Seconds, from the puzzle on. */
export const validFor = 5 * minute;

/** Uses up the proof of a browser; the native app comes without one. */
export function useProof(call: Call, proof: { nc_token: string; sig: string; csessionid: string }): void {
  const { nc_token, sig, csessionid } = proof;
  if (!nc_token && !sig && !csessionid) return;
  const { changes } = call.db.run(
    'DELETE FROM captchas WHERE session_id = ? AND token = ? AND sig = ? AND made_at > ?',
    csessionid,
    nc_token,
    sig,
    call.now - validFor,
  );
  if (!changes)
    throw new Refusal(['请重新完成滑动验证', '請重新完成滑動驗證', 'Please complete the slider check again']);
}
