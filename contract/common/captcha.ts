import { operation, text, whole } from '../define.ts';

/** The public key with which this client asks for captchas, unless a setting names another. */
export const captchaAppKey = 'KQZM3T481726395520HX';

/** A picture with a gap, and the piece that closes it. Places and sizes are thousandths of the picture's width. */
export interface CaptchaPuzzle {
  session_id: string;
  /** Data addresses. */
  picture: string;
  piece: string;
  height: number;
  piece_size: number;
  piece_top: number;
}

/** Goes with one request for an SMS code. */
export interface CaptchaProof {
  token: string;
  sig: string;
  sessionId: string;
}

export const captcha = {
  'common/captcha/get': operation<CaptchaPuzzle>()({ app_key: text, scene: text }),
  /** No data when the piece doesn't fit; the puzzle is used up either way. */
  'common/captcha/check': operation<CaptchaProof>()({ session_id: text, place: whole }),
};
