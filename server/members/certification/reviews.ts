/*
 * Moves certifications on as time passes: waiting qualifications and creator applications are
 * approved, and approved qualifications expire. Both exported functions take the current time as a
 * number and find their work by status, so a second run at the same moment finds nothing left to
 * do.
 */
import type { World } from '../../base/call.ts';
import { day } from '../../base/durations.ts';
import type { Database } from '../../db/database.ts';
import { reachLevel } from './creator-level.ts';
import { showQualification } from './qualifications.ts';

/** Seconds. */
const reviewed = 60;
const validFor = 365 * day;

/** Plays the reviewers: what was sent a minute ago is approved. What the demo left under review stays there. */
export function approveCertifications({ db }: Pick<World, 'db'>, now: number): void {
  const since = db.count('SELECT planted_at FROM world');
  // Both ends of BETWEEN are included: what was sent at 1000 is approved from 1060 on.
  db.run(
    `UPDATE qualifications SET status = '1', end_at = ? WHERE status = '0' AND sent_at BETWEEN ? AND ?`,
    now + validFor,
    since,
    now - reviewed,
  );
  const applicants = db.all<{ uid: number }>(
    `SELECT uid FROM creator_applications WHERE status = '0' AND applied_at BETWEEN ? AND ?`,
    since,
    now - reviewed,
  );
  for (const { uid } of applicants) makeCreator(db, uid);
}

function makeCreator(db: Database, uid: number): void {
  db.transaction(() => {
    db.run(`UPDATE creator_applications SET status = '1' WHERE uid = ?`, uid);
    db.run(`UPDATE users SET is_creator = '1' WHERE uid = ?`, uid);
    // Stores the level that earlier articles have already earned.
    reachLevel(db, uid);
  });
}

export function endQualifications({ db, now }: Pick<World, 'db'> & { now: number }): void {
  const ended = db.all<{ id: number; uid: number }>(
    `SELECT id, uid FROM qualifications WHERE status = '1' AND end_at < ?`,
    now,
  );
  for (const { id, uid } of ended) {
    db.transaction(() => {
      // The record has to be hidden first, as showQualification reads it to decide on the sign.
      db.update('qualifications', id, { status: '3', is_show: '0' });
      showQualification(db, uid);
    });
  }
}
