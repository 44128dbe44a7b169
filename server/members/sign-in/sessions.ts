/*
 * Stores login sessions and finds out whose they are. Opening one makes two separate secrets,
 * `token` and `secret_key`, and either leads to the member through the same query, so expiry and
 * closed accounts count alike for both. Closing deletes the row, which voids both at the next
 * lookup.
 */
import { randomBytes } from 'node:crypto';
import type { LoginSession } from '../../../contract/members/login.ts';
import { day } from '../../base/durations.ts';
import type { Database } from '../../db/database.ts';

/**
 * Counted from the login; lookups don't extend it.
 */
const validFor = 30 * day;
/**
 * 24 random bytes give 32 characters that need no escaping in a URL.
 */
const secret = () => randomBytes(24).toString('base64url');

/**
 * The object's fields are the columns of the table. The client gets the uid as text.
 */
export function openSession(db: Database, uid: number, now: number): LoginSession {
  const session = { token: secret(), secret_key: secret(), uid, issued_at: now, expires_at: now + validFor };
  db.insert('sessions', session);
  const { token, secret_key, issued_at, expires_at } = session;
  return { token, secret_key, token_info: { uid: String(uid), issued_at, expires_at } };
}

/** Whose valid session this is; the account must still be open. */
const holder = (db: Database, column: 'token' | 'secret_key', key: string, now: number): number | undefined =>
  db.get<{ uid: number }>(
    `SELECT s.uid FROM sessions s JOIN users u ON u.uid = s.uid AND u.closed_at IS NULL
     WHERE s.${column} = ? AND s.expires_at > ?`,
    key,
    now,
  )?.uid;

/**
 * These two fix the column name, which goes into the SQL as it is.
 */
export const userOfToken = (db: Database, token: string, now: number) => holder(db, 'token', token, now);
export const userOfSecretKey = (db: Database, key: string, now: number) => holder(db, 'secret_key', key, now);

/** Ends one session: its token and its socket key, which it returns, are void. */
export const closeSession = (db: Database, token: string): string | undefined =>
  db.get<{ secret_key: string }>('DELETE FROM sessions WHERE token = ? RETURNING secret_key', token)?.secret_key;
/**
 * Unlike closeSession it returns no socket keys.
 */
export const closeAllSessions = (db: Database, uid: number) => void db.run('DELETE FROM sessions WHERE uid = ?', uid);
