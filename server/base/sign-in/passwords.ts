import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { turnsOf } from '../../files/turns.ts';

const scrypted = promisify<string, Buffer, number, Buffer>(scrypt);
/** Each takes a whole thread for a while, and there are four. */
const inTurns = turnsOf(4);
const derive = (password: string, salt: Buffer) => inTurns(() => scrypted(password, salt, 32));

/** Salt and hash of a password, in one text. */
export async function hashPassword(password: string, salt = randomBytes(16)): Promise<string> {
  return `${salt.toString('hex')}:${(await derive(password, salt)).toString('hex')}`;
}

export async function isPassword(password: string, stored: string | null): Promise<boolean> {
  const [salt = '', hash = ''] = (stored ?? `${'0'.repeat(32)}:${'0'.repeat(64)}`).split(':');
  const given = await derive(password, Buffer.from(salt, 'hex'));
  return timingSafeEqual(given, Buffer.from(hash, 'hex')) && stored !== null;
}
