/*
 * Lets users keep records of their professional qualifications, which are reviewed before they can
 * stand beside a name. Whatever a user writes passes through writtenBy, which takes over words and
 * pictures and sends the record back to review, hidden. The sign in the users row is a copy of the
 * shown record's type. Changes that can affect it therefore call showQualification in the same
 * transaction.
 */
import type { creatorAuth, Qualification } from '../../../contract/members/creator_auth.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { deleteOwn } from '../../base/delete-own.ts';
import { once } from '../../base/once.ts';
import { Refusal } from '../../base/refusal.ts';
import { ownPicture } from '../../base/uploads.ts';
import type { Database } from '../../db/database.ts';

/** Columns with a list of addresses, and what their members of a request are called: img1, img2 and so on. */
const groups = { hyperlinks: 'hyperlinks', trade_log: 'trade_log', file_url: 'file_url', images: 'img' } as const;
type Group = keyof typeof groups;

/**
 * The columns of Group hold JSON lists of addresses as text; listOf reads them.
 */
export interface QualificationRow extends Record<Group, string> {
  id: number;
  uid: number;
  name: string;
  certify_name: string;
  introduce_content: string;
  status: Qualification['status'];
  opinion: string;
  is_show: '0' | '1';
  added_at: number;
  end_at: number | null;
}

const codes = new Set([
  'securities_analyst',
  'fund_manager',
  'futures_adviser',
  'economist',
  'accountant',
  'financial_press',
]);

/**
 * Newest first, which qualificationState relies on when it takes the first row.
 */
const rowsOf = (db: Database, uid: number): QualificationRow[] =>
  db.all<QualificationRow>(
    'SELECT * FROM qualifications WHERE uid = ? AND deleted_at IS NULL ORDER BY added_at DESC, id DESC',
    uid,
  );

/**
 * Searches the caller's own rows, so the id of somebody else's record is refused just like one
 * that doesn't exist.
 */
function ownRow(call: Call, id: number): QualificationRow {
  const row = rowsOf(call.db, call.user()).find((one) => one.id === id);
  if (!row) throw new Refusal(['没有这条资质', '沒有這條資質', "This qualification doesn't exist"]);
  return row;
}

const listOf = (row: QualificationRow, group: Group) => JSON.parse(row[group]) as string[];

function recordOf(row: QualificationRow): Qualification {
  // The request and the answer have five fixed places, so missing pictures are filled up with
  // empty text.
  const [img1 = '', img2 = '', img3 = '', img4 = '', img5 = ''] = listOf(row, 'images');
  return {
    id: String(row.id),
    uid: String(row.uid),
    name: row.name,
    certify_name: row.certify_name,
    introduce_content: row.introduce_content,
    status: row.status,
    opinion: row.opinion || null,
    endtime: row.end_at === null ? null : String(row.end_at),
    addtime: String(row.added_at),
    is_del: '0',
    is_show: row.is_show,
    hyperlinks: listOf(row, 'hyperlinks'),
    trade_log: listOf(row, 'trade_log'),
    file_url: listOf(row, 'file_url'),
    ...{ img1, img2, img3, img4, img5 },
  };
}

/** "1" with an approved one, else what became of the newest. */
export function qualificationState(db: Database, uid: number): 'null' | '0' | '1' | '2' | '3' {
  const rows = rowsOf(db, uid);
  // An approved record counts even if a newer one was refused or still waits.
  if (rows.some(({ status }) => status === '1')) return '1';
  const status = rows[0]?.status;
  // A reviewer who wants more has not decided yet.
  return status === '4' ? '0' : (status ?? 'null');
}

/** What stands beside somebody's name follows the record that he shows. */
export function showQualification(db: Database, uid: number): void {
  db.run(
    `UPDATE users SET qualification = COALESCE((SELECT certify_name FROM qualifications q
       WHERE q.uid = users.uid AND is_show = '1' AND status = '1' AND deleted_at IS NULL), '') WHERE uid = ?`,
    uid,
  );
}

type Sent = Record<string, unknown> & Pick<Qualification, 'name' | 'certify_name' | 'introduce_content'>;

/** The words and pictures of a request; all else stays with the server. */
function writtenBy(call: Call, sent: Sent) {
  const { name, certify_name, introduce_content } = sent;
  // The type must be one of the known codes, since showQualification copies it into the user's
  // row.
  if (!name || !introduce_content || !codes.has(certify_name)) {
    throw new Refusal([
      '请填写名称、类型和介绍',
      '請填寫名稱、類型和介紹',
      'Please fill in the name, the type and the introduction',
    ]);
  }
  // Also those of a refused one, with which a new application begins.
  const known = rowsOf(call.db, call.user()).flatMap((row) =>
    (Object.keys(groups) as Group[]).flatMap((group) => listOf(row, group)),
  );
  // Collects up to five addresses of a group, such as img1 to img5, and leaves out empty places.
  // If only img1 and img3 are sent, they come back as img1 and img2. An address from the user's
  // own records passes as it is; any other has to get through ownPicture.
  const picturesOf = (group: Group) =>
    JSON.stringify(
      [1, 2, 3, 4, 5]
        .map((place) => sent[groups[group] + place])
        .filter((address): address is string => typeof address === 'string' && address !== '')
        .map((address) => (known.includes(address) ? address : ownPicture(call, address))),
    );
  // These values replace the old ones on an edit too, so an approved record loses its approval,
  // its end and its place beside the name. sent_at starts the wait for the review anew, while
  // added_at isn't touched and the order of the list stays.
  return {
    ...{ name, certify_name, introduce_content },
    hyperlinks: picturesOf('hyperlinks'),
    trade_log: picturesOf('trade_log'),
    file_url: picturesOf('file_url'),
    images: picturesOf('images'),
    ...{ status: '0', is_show: '0', opinion: '', end_at: null, sent_at: call.now },
  };
}

/**
 * The record must belong to the caller before anything is written. If writtenBy refuses, the
 * record stays as it was.
 */
function edit(call: Call, id: number, sent: Sent): void {
  const row = ownRow(call, id);
  call.db.transaction(() => {
    call.db.update('qualifications', id, writtenBy(call, sent));
    showQualification(call.db, row.uid);
  });
}

type QualificationRoutes = Exclude<
  keyof typeof creatorAuth,
  'members/creator_auth/certification_list' | 'members/creator_auth/creator_apply'
>;

export const qualificationHandlers: Pick<HandlersOf<typeof creatorAuth>, QualificationRoutes> = {
  'members/creator_auth/qualification_list': ({ status }, call) =>
    rowsOf(call.db, call.user())
      .filter((row) => !status || row.status === status)
      .map(recordOf),

  'members/creator_auth/get_qualification': ({ id }, call) => recordOf(ownRow(call, id)),

  'members/creator_auth/qualification_apply': ({ request_id, ...sent }, call) => {
    // Runs inside once, so that a repeated request doesn't insert a second record.
    const make = () => {
      const row = { uid: call.user(), ...writtenBy(call, sent), added_at: call.now };
      return call.db.insert('qualifications', row);
    };
    once(call, 'qualification', request_id, make, {
      terms: sent,
      // A record that has been deleted no longer blocks its request_id, and the same request may
      // then create a new one.
      isThere: (id) => rowsOf(call.db, call.user()).some((row) => row.id === id),
    });
    return null;
  },

  'members/creator_auth/qualification_edit': (sent, call) => {
    edit(call, Number(sent.id), sent);
    return null;
  },

  'members/creator_auth/do_del': ({ id }, call) => {
    // A deleted record may be the one on show, so the sign is worked out again before the
    // transaction ends.
    call.db.transaction(() => {
      deleteOwn(call, 'qualifications', id);
      showQualification(call.db, call.user());
    });
    return null;
  },

  'members/creator_auth/do_show': ({ id, is_show }, call) => {
    const { uid, status } = ownRow(call, id);
    // Matches the condition in showQualification, which passes over records that aren't approved.
    if (status !== '1') {
      throw new Refusal([
        '只能展示已通过的资质',
        '只能展示已通過的資質',
        'Only an approved qualification can be shown',
      ]);
    }
    call.db.transaction(() => {
      // Writes all records of the user at once, so at most one is shown. With records 7 and 9,
      // showing 9 sets 7 to '0'; hiding 9 leaves both at '0'. showQualification needs this,
      // because it expects a single type.
      call.db.run(`UPDATE qualifications SET is_show = IIF(id = ?, ?, '0') WHERE uid = ?`, id, is_show, uid);
      showQualification(call.db, uid);
    });
    return null;
  },
};
