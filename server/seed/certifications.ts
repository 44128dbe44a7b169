/*
 * Plants certifications for the demo: identity cards, qualifications, creator applications and
 * those of institutions, in many different states. The four steps run in turn, and the first is
 * awaited because it renders photos. The users must be in the database beforehand, since later
 * steps read their qualifications and update their rows. Times are counted from the now passed in,
 * so the states keep their age whenever the seed runs.
 */
import sharp from 'sharp';
import { day, hour } from '../base/durations.ts';
import { type Value, type Database } from '../db/database.ts';
import { sceneAddress } from '../files/addresses.ts';
import { drawingAt } from '../files/drawings.ts';
import { reachLevel } from '../members/certification/creator-level.ts';
import { institutions, readers, writers } from './people.ts';

const [reader, economist, trader, newcomer] = [1001, 1002, 1003, 1005];

const cards: [uid: number, name: string, id_number: string][] = [
  [reader, '唐小满', '110105199405213429'],
  [economist, '何知夏', '310104198606182148'],
  [trader, '陆一鸣', '440305198311070353'],
  [newcomer, '禾苗', '330106200103154626'],
];
const nationality = '汉';

/** Somebody in every state of every certification. The accounts to sign in with have the most of them. */
export async function seedCertifications(db: Database, now: number): Promise<void> {
  await seedCards(db, now);
  seedQualifications(db, now);
  seedCreators(db, now);
  seedInstitutions(db, now);
}

/** The reader has stopped before the face check, the newcomer has yet to begin, the others are done. */
async function seedCards(db: Database, now: number): Promise<void> {
  for (const [uid, name, id_number] of cards) {
    // The newcomer gets this row but no identity card, so his check can still be started.
    db.insert('readable_cards', { uid, name, nationality, id_number });
    if (uid === newcomer) continue;
    const isDone = uid !== reader;
    const photoOf = (side: number) =>
      sharp(Buffer.from(drawingAt(sceneAddress('card', side)) ?? ''))
        .jpeg()
        .toBuffer();
    // Only the unfinished card holds its two photos; the finished ones have null.
    const [face_image, back_image] = isDone ? [null, null] : [await photoOf(4), await photoOf(5)];
    const row = { uid, name, nationality, id_number, status: isDone ? '1' : '0', taken_at: now - hour };
    db.insert('identity_cards', { ...row, face_image, back_image });
  }
  // Takes the readers at 40 and 41, and the qualifications below use 42 to 44, so nobody gets
  // both. The cast hides a shorter list: at least 42 readers are needed here.
  const [late, refused] = readers.slice(40).map(({ uid }) => uid) as [number, number];
  const row = { nationality, taken_at: now - 5 * day };
  db.insert('identity_cards', { ...row, uid: late, name: '林初', id_number: '510107199002281234', status: '0' });
  db.insert('identity_cards', { ...row, uid: refused, name: '沈路', id_number: '320102198809091237', status: '2' });
}

function seedQualifications(db: Database, now: number): void {
  // The seed picks the drawing; for the default proof it is uid % 50, so 1002 gets number 2.
  const proof = (seed: number) => JSON.stringify([sceneAddress('certificate', seed, 'tall')]);
  const shown = db.all<{ uid: number; qualification: string }>(
    `SELECT uid, qualification FROM users WHERE qualification <> '' ORDER BY uid`,
  );
  // The given row is spread last, so its fields win over the defaults.
  const insert = (uid: number, ago: number, row: Record<string, Value>) =>
    db.insert('qualifications', {
      ...{ uid, introduce_content: '证书编号见图片，可以在协会网站查到。', hyperlinks: proof(uid % 50) },
      ...{ added_at: now - ago * day, sent_at: now - ago * day, ...row },
    });
  // Whoever already shows a qualification gets an approved certificate to back it.
  for (const { uid, qualification } of shown) {
    const approved = { status: '1', is_show: '1', end_at: now + 200 * day };
    insert(uid, 165, { name: '执业证书', certify_name: qualification, ...approved });
  }
  // Sent 400 days ago and ended 35 days ago: a term of 365 days that has run out.
  insert(economist, 400, {
    name: '从业资格证',
    certify_name: 'securities_analyst',
    status: '3',
    end_at: now - 35 * day,
  });
  // The opinion is HTML and tells the applicant what to send again.
  insert(economist, 9, {
    ...{ name: '审计经历证明', certify_name: 'accountant', status: '2' },
    opinion: '<p>照片缺一角，看不清编号。请<b>重新拍摄</b>后再提交。</p>',
  });
  insert(economist, 6, {
    ...{ name: '专栏作者聘书', certify_name: 'financial_press', status: '4', images: proof(12) },
    opinion: '<p>请补一张近三个月内发表的专栏截图。</p>',
  });
  insert(economist, 2, { name: '基金从业证书', certify_name: 'fund_manager', status: '0', trade_log: proof(31) });
  // The three readers get '0', '2' and '3' in turn.
  readers.slice(42, 45).forEach(({ uid }, index) => {
    insert(uid, 20, { name: '从业证书', certify_name: 'accountant', status: ['0', '2', '3'][index] ?? '0' });
  });
}

function seedCreators(db: Database, now: number): void {
  for (const uid of [economist, trader]) {
    db.insert('creator_applications', { uid, status: '1', applied_at: now - 100 * day });
    reachLevel(db, uid);
  }
  // The third, fourth and fifth of these writers are taken. All three count as real-named, but
  // only the one with status '1' becomes a creator and reaches a level.
  const some = writers.filter(({ gid }) => gid === '1').map(({ uid }) => uid);
  (['1', '0', '2'] as const).forEach((status, index) => {
    const uid = some[index + 2] ?? 0;
    db.run(`UPDATE users SET is_real_name = '1', is_creator = ? WHERE uid = ?`, status === '1' ? '1' : '0', uid);
    db.insert('creator_applications', { uid, status, applied_at: now - 3 * day });
    if (status === '1') reachLevel(db, uid);
  });
}

/**
 * Status, days ago and comment, the latest first: passed 380 days ago, refused 5 days ago, passed
 * again 2 days ago.
 */
const stages = [
  ['pass', 2, ''],
  ['reject', 5, '营业执照的照片缺一角，请重新上传。'],
  ['pass', 380, ''],
] as const;

/** The first is certified, the second waits, the third was refused. The last one never asked. */
function seedInstitutions(db: Database, now: number): void {
  institutions
    .filter(({ gid }) => gid === '30')
    .slice(0, -1)
    .forEach(({ avatar: icon, nickname: name, institution_id }, index) => {
      // Goes by position, with '2' for any past the eighth; type '1' alone names a regulator.
      const type = ['2', '1', '2', '3', '1', '1', '4', '2'][index] ?? '2';
      const application = {
        ...{ institution_id, name, icon, type, regulator: type === '1' ? '香港证监会' : '' },
        cover: sceneAddress('hall', 63 + index, 'wide'),
        documents: sceneAddress('certificate', 70 + index),
        official_linkurl: `https://www.institution-${institution_id}.example`,
        contact_address: '上海市黄浦区中山东一路 1 号',
        ...{ contact_name: '林和', contact_phone_area: '+86', contact_phone: `1380013${1000 + index}` },
      };
      // The second has a single waiting entry. The third loses the newest stage, so the refusal of
      // 5 days ago is its latest; the others keep all three.
      const history = index === 1 ? [['waiting', 1, '']] : index === 2 ? stages.slice(1) : stages;
      for (const [status, ago, comment] of history as typeof stages) {
        // Rows go in newest first, so added_at, not the order of insertion, tells which is the
        // latest.
        db.insert('institution_applications', { ...application, status, comment, added_at: now - ago * day });
      }
    });
}
