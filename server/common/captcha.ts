/*
 * Hands out picture puzzles and checks where the piece was put. The place of the gap stays in the
 * captchas table under a session id, while the client gets pictures and sizes. A check uses up
 * that row and, on a hit, stores another with the proof it returns.
 */
import { randomBytes, randomInt } from 'node:crypto';
import { captchaAppKey, type captcha } from '../../contract/common/captcha.ts';
import type { HandlersOf } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { validFor } from '../base/sign-in/captcha-proof.ts';
import { drawPuzzle, picture } from './captcha-picture.ts';

/** Thousandths of the picture's width: about five points on a phone. */
const tolerance = 15;
/**
 * Heights are measured against the width too, so one scale fits both directions: 280 points give
 * 438.
 */
const thousandths = (points: number) => Math.round((points / picture.width) * 1000);
const secret = () => randomBytes(16).toString('hex');

export const captchaHandlers: HandlersOf<typeof captcha> = {
  'common/captcha/get': async ({ app_key }, call) => {
    if (app_key !== (process.env['CAPTCHA_KEY'] ?? captchaAppKey)) {
      throw new Refusal(['验证服务不可用', '驗證服務不可用', "Verification isn't available right now"]);
    }
    const { width, height, piece } = picture;
    // The upper bound is excluded, so left runs from 192 to 533 and the piece ends at 631 of 640
    // at the most.
    const left = randomInt(Math.round(width * 0.3), width - piece - 8);
    const top = randomInt(24, height - piece - 12);
    const session_id = secret();
    const images = await drawPuzzle(left, top);
    // Clears puzzles and proofs alike, since both are rows with a made_at.
    call.db.run('DELETE FROM captchas WHERE made_at <= ?', call.now - validFor);
    call.db.insert('captchas', { session_id, gap: thousandths(left), made_at: call.now });
    const sizes = { height: thousandths(height), piece_size: thousandths(piece), piece_top: thousandths(top) };
    return { session_id, ...images, ...sizes };
  },

  /** One try a puzzle: the next one has its gap elsewhere. */
  'common/captcha/check': ({ session_id, place }, call) => {
    // Reading and deleting are one statement, so a miss uses up the puzzle as well. Rows with a
    // token are proofs and can't be checked again.
    const puzzle = call.db.get<{ gap: number }>(
      'DELETE FROM captchas WHERE session_id = ? AND token IS NULL AND made_at > ? RETURNING gap',
      session_id,
      call.now - validFor,
    );
    // A gap at 400 accepts 385 to 415; an expired puzzle and a miss both give null.
    if (!puzzle || Math.abs(puzzle.gap - place) > tolerance) return null;
    const proof = { token: secret(), sig: secret() };
    call.db.insert('captchas', { session_id, gap: puzzle.gap, ...proof, made_at: call.now });
    return { ...proof, sessionId: session_id };
  },
};
