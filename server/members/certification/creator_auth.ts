/*
 * Tells a user how far each of his four certifications has come, and takes applications to become
 * a creator. Each state is worked out on request from the user's rows, with the string 'null'
 * where there is nothing to report. The handlers for qualifications are merged in, so that one
 * object serves all routes of the contract.
 */
import type { CertificationState, creatorAuth } from '../../../contract/members/creator_auth.ts';
import type { HandlersOf } from '../../base/call.ts';
import { Refusal } from '../../base/refusal.ts';
import { isInstitutionLogin } from '../../base/rights.ts';
import { userNamed } from '../../base/users.ts';
import type { Database } from '../../db/database.ts';
import { cardOf, isCertified } from './identity-card.ts';
import { qualificationHandlers, qualificationState } from './qualifications.ts';

/**
 * The flag of the user outranks his application. Without the flag the application's own status
 * counts, and 'null' means that he never applied.
 */
function creatorState(db: Database, uid: number): CertificationState {
  const sql =
    'SELECT is_creator, (SELECT status FROM creator_applications a WHERE a.uid = u.uid) AS status FROM users u';
  const user = db.get<{ is_creator: string; status: '0' | '2' | null }>(`${sql} WHERE uid = ?`, uid);
  return user?.is_creator === '1' ? '1' : (user?.status ?? 'null');
}

const institutionStates = { waiting: '0', pass: '1', reject: '2' } as const;

function institutionState(db: Database, uid: number): CertificationState {
  const { gid, institution_id } = userNamed(db, uid);
  if (!isInstitutionLogin(gid)) return 'null';
  // Earlier applications don't matter once there is a newer one; the id decides between two of the
  // same second.
  const newest = db.get<{ status: keyof typeof institutionStates }>(
    'SELECT status FROM institution_applications WHERE institution_id = ? ORDER BY added_at DESC, id DESC LIMIT 1',
    institution_id,
  );
  return newest ? institutionStates[newest.status] : 'null';
}

export const creatorAuthHandlers: HandlersOf<typeof creatorAuth> = {
  'members/creator_auth/certification_list': (_body, call) => {
    const [db, uid] = [call.db, call.user()];
    return {
      identity_status: isCertified(db, uid) ? '1' : (cardOf(db, uid)?.status ?? 'null'),
      qualification_status: qualificationState(db, uid),
      creator_status: creatorState(db, uid),
      institution_status: institutionState(db, uid),
    };
  },

  'members/creator_auth/creator_apply': (_body, call) => {
    const [db, uid] = [call.db, call.user()];
    if (!isCertified(db, uid)) {
      throw new Refusal(['请先完成实名认证', '請先完成實名認證', 'Please verify your identity first']);
    }
    // Who asks again while he waits doesn't wait longer.
    if (!['0', '1'].includes(creatorState(db, uid))) {
      // Reached after a refusal or without any application. REPLACE drops the old row, so the
      // status that isn't given here returns to the default of its column.
      db.run(`INSERT OR REPLACE INTO creator_applications (uid, applied_at) VALUES (?, ?)`, uid, call.now);
    }
    return null;
  },

  ...qualificationHandlers,
};
