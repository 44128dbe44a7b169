import type { LoginSession } from '../../../contract/members/login.ts';
import type { Call } from '../../base/call.ts';
import { type Language, Refusal } from '../../base/refusal.ts';
import { isRightPassword } from '../../base/sign-in/password-attempts.ts';
import type { UserRow } from '../../base/users.ts';
import type { Database } from '../../db/database.ts';
import { closeAllSessions, openSession } from './sessions.ts';
import type { Phone } from './sms.ts';

export const userOfPhone = ({ db }: Call, { area_code, phone }: Phone): UserRow | undefined =>
  db.get<UserRow>('SELECT * FROM users WHERE area_code = ? AND phone = ? AND closed_at IS NULL', area_code, phone);

const newcomer: Record<Language, string> = { zh_CN: '用户', zh_TW: '用戶', en_US: 'User' };

/** A new account, whose owner has yet to choose a nickname. Without a password only an institution lets him in. */
export function openAccount({ db, now, language }: Call, phone: Phone, password: string | null): number {
  return db.transaction(() => {
    const uid = db.insert('users', { ...phone, password, nickname: '', had_nick: '0', registered_at: now });
    db.run('UPDATE users SET nickname = ? WHERE uid = ?', `${newcomer[language]}${uid}`, uid);
    return uid;
  });
}

/** This installation is its owner's: what he types wrong there counts apart, and what he sends again was his. */
export function knowInstall({ db, installId }: Call, uid: number): void {
  if (installId) db.run('INSERT OR IGNORE INTO known_installs VALUES (?, ?)', uid, installId);
}

/** A session of this installation. */
export function signIn(call: Call, uid: number): LoginSession {
  knowInstall(call, uid);
  return openSession(call.db, uid, call.now);
}

export const isKnownInstall = ({ db, installId }: Call, uid: number): boolean =>
  !!db.get('SELECT 1 FROM known_installs WHERE uid = ? AND install_id = ?', uid, installId);

/** Under which an owner's wrong passwords count on his own phone. */
export const ownAttempts = ({ installId }: Call, uid: number): string => `${uid} at ${installId}`;

/** Whether a password opens an account. `named` is how a stranger knows it. */
export function opensAccount(call: Call, user: UserRow | undefined, password: string, named = ''): Promise<boolean> {
  const account = user && isKnownInstall(call, user.uid) ? ownAttempts(call, user.uid) : named;
  return isRightPassword(call, { account, password, stored: user?.password ?? null }, [
    '尝试次数过多，请稍后再试',
    '嘗試次數過多，請稍後再試',
    'Too many attempts, please try again later',
  ]);
}

/** Whose number it is, on his own phone. He may send again what was done, when its answer got lost. */
export function ownerHere(call: Call, phone: Phone): UserRow | undefined {
  const user = userOfPhone(call, phone);
  return user && isKnownInstall(call, user.uid) ? user : undefined;
}

/** Whoever has signed in there before. */
export const userOfInstall = (db: Database, installId: string): number | undefined =>
  db.get<{ uid: number }>('SELECT uid FROM known_installs WHERE install_id = ?', installId)?.uid;

/** Every phone and browser of this user is a guest from now on, also on connections that are open. */
export function signOutEverywhere({ db, world }: Call, uid: number): void {
  closeAllSessions(db, uid);
  db.run('DELETE FROM known_installs WHERE uid = ?', uid);
  world.sockets.leave(uid);
}

export function refuseUnfitPasswords(password1: string, password2: string): void {
  if (password1.length < 8 || password1.length > 20) {
    throw new Refusal([
      '密码长度应为 8 到 20 位',
      '密碼長度應為 8 到 20 位',
      'Use 8 to 20 characters for your password',
    ]);
  }
  if (password1 !== password2) {
    throw new Refusal(['两次输入的密码不一致', '兩次輸入的密碼不一致', "The two passwords don't match"]);
  }
}
