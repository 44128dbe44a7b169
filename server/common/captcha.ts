import { randomBytes, randomInt } from 'node:crypto';
import { captchaAppKey, type captcha } from '../../contract/common/captcha.ts';
import type { Call, HandlersOf } from '../call.ts';
import { Refusal } from '../refusal.ts';
import { drawPuzzle, picture } from './captcha-picture.ts';

const validFor = 5 * 60;
/** Thousandths of the picture's width: about five points on a phone. */
const tolerance = 15;
const thousandths = (points: number) => Math.round((points / picture.width) * 1000);
const secret = () => randomBytes(16).toString('hex');

export const captchaHandlers: HandlersOf<typeof captcha> = {
  'common/captcha/get': async ({ app_key }, call) => {
    if (app_key !== (process.env['CAPTCHA_KEY'] ?? captchaAppKey)) {
      throw new Refusal(['验证服务不可用', '驗證服務不可用', "Verification isn't available right now"]);
    }
    const { width, height, piece } = picture;
    const left = randomInt(Math.round(width * 0.3), width - piece - 8);
    const top = randomInt(24, height - piece - 12);
    const session_id = secret();
    const images = await drawPuzzle(left, top);
    call.db.run('DELETE FROM captchas WHERE made_at <= ?', call.now - validFor);
    call.db.insert('captchas', { session_id, gap: thousandths(left), made_at: call.now });
    const sizes = { height: thousandths(height), piece_size: thousandths(piece), piece_top: thousandths(top) };
    return { session_id, ...images, ...sizes };
  },

  /** One try a puzzle: the next one has its gap elsewhere. */
  'common/captcha/check': ({ session_id, place }, call) => {
    const puzzle = call.db.get<{ gap: number }>(
      'DELETE FROM captchas WHERE session_id = ? AND token IS NULL AND made_at > ? RETURNING gap',
      session_id,
      call.now - validFor,
    );
    if (!puzzle || Math.abs(puzzle.gap - place) > tolerance) return null;
    const proof = { token: secret(), sig: secret() };
    call.db.insert('captchas', { session_id, gap: puzzle.gap, ...proof, made_at: call.now });
    return { ...proof, sessionId: session_id };
  },
};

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
