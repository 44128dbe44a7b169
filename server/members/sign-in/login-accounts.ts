import type { LoginSession } from '../../../contract/members/login.ts';
import type { Call } from '../../base/call.ts';
import { type Language, Refusal } from '../../base/refusal.ts';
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

/** A session of this installation, whose owner's wrong passwords count apart from now on. */
export function signIn(call: Call, uid: number): LoginSession {
  const { db, installId, now } = call;
  if (installId) db.run('INSERT OR IGNORE INTO known_installs VALUES (?, ?)', uid, installId);
  return openSession(db, uid, now);
}

export const isKnownInstall = ({ db, installId }: Call, uid: number): boolean =>
  !!db.get('SELECT 1 FROM known_installs WHERE uid = ? AND install_id = ?', uid, installId);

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
