/*
 * Runs the certification handlers against a world made anew for each test, from the upload of a
 * card to the sign beside a name. Handlers are reached through world.ask, while the upload, the
 * outcome of a face check and the approvals are called directly. The tests move world.clock.now by
 * hand, and what depends on a scheduled job shows up after approveCertifications or doWhatIsDue
 * has been called. Refusals are recognised by a fragment of their Chinese text, so rewording a
 * message can break a test.
 */
import sharp from 'sharp';
import { beforeEach, expect, test } from 'vitest';
import { Call } from '../../base/call.ts';
import { day, minute } from '../../base/durations.ts';
import { doWhatIsDue } from '../../due.ts';
import { testTime, testWorld } from '../../test-world.ts';
import { checkedAt, settleFaceCheck } from './face-check.ts';
import { photoAt, takeIdentityCard } from './identity-card.ts';
import { approveCertifications } from './reviews.ts';

const [reader, economist, trader, newcomer] = [1001, 1002, 1003, 1005];

let world: ReturnType<typeof testWorld>;
let photo: File;
// The picture is a real PNG of 30 by 20 pixels, because cardPhoto looks at the bytes and decodes
// them with sharp.
beforeEach(async () => {
  world = testWorld();
  const pixels = sharp({ create: { width: 30, height: 20, channels: 3, background: '#fff' } });
  photo = new File([new Uint8Array(await pixels.png().toBuffer())], 'card.png');
});

/**
 * takeIdentityCard wants a Call and files instead of a request body, so the upload can't go
 * through world.ask and needs a Call built here.
 */
const callOf = (viewer: number) =>
  new Call(world.world, { token: '', installId: '', viewer, timeZone: 'Asia/Shanghai', language: 'zh_CN' });
const upload = (uid: number, photos: Record<string, File> = { face_image: photo, back_image: photo }) =>
  takeIdentityCard(callOf(uid), photos);
const status = (uid: number) => world.ask(uid, 'members/creator_auth/certification_list', {});
const cardOf = (uid: number) => world.ask(uid, 'members/userinfo/get_identity_card', {});
/**
 * Gives back the key alone: beginFaceCheck puts it last in the address, and as hexadecimal digits
 * it contains no slash that could split it.
 */
const beginCheck = async (uid: number) => {
  const device = { a_time: '', z_time: '', MetaInfo: '' };
  const { turn_to_url } = await world.ask(uid, 'common/upload/face_verify', device);
  return turn_to_url.split('/').pop() ?? '';
};

test('two photos and a face certify a newcomer, who then becomes a creator', async () => {
  // The string 'null' means that no card is stored; '0' below means that one waits for its face
  // check.
  expect((await status(newcomer)).identity_status).toBe('null');
  await expect(world.ask(newcomer, 'members/creator_auth/creator_apply', {})).rejects.toThrow('实名');
  const card = await upload(newcomer);
  expect((await status(newcomer)).identity_status).toBe('0');
  const { face_image, status_time } = await cardOf(newcomer);
  expect(status_time).toBe('0');
  expect(photoAt(world.world, face_image)?.length).toBeGreaterThan(100);

  // The edit has to come before the check begins, since a changed name deletes the checks that are
  // already open.
  await world.ask(newcomer, 'members/userinfo/edit_identity_card', { ...card, name: '禾苗苗' });
  const key = await beginCheck(newcomer);
  expect(checkedAt(world.world, key)).toBe(newcomer);
  // Stands in for the answer of the verification service. It deletes the open checks of the user,
  // which is why the key finds nobody afterwards.
  settleFaceCheck(world, newcomer, true);
  expect(checkedAt(world.world, key)).toBeUndefined();
  expect((await status(newcomer)).identity_status).toBe('1');
  // The words of the card outlast the certification, while its photos are removed in the same
  // transaction.
  expect(await cardOf(newcomer)).toMatchObject({ name: '禾苗苗', face_image: '' });
  await expect(world.ask(newcomer, 'members/userinfo/edit_identity_card', card)).rejects.toThrow('不能再修改');

  await world.ask(newcomer, 'members/creator_auth/creator_apply', { auth_type: '1' });
  // The second application comes a minute after the first and must leave applied_at alone. Had it
  // started the wait again, applied_at would be later than now - 60 and the approval below would
  // pass it over.
  world.clock.now += minute;
  await world.ask(newcomer, 'members/creator_auth/creator_apply', { auth_type: '1' });
  approveCertifications(world, world.clock.now);
  expect((await status(newcomer)).creator_status).toBe('1');
});

test('a creator sells articles from level 2 on, and keeps the level whatever he deletes', async () => {
  const maySell = async () =>
    (await world.ask(newcomer, 'members/userinfo/get_userdata', {})).page_authority.create.paid_reading;
  // One article with 9 likes and 1 reply misses level 2 by a single like, hence level 1, no
  // article missing and one like missing.
  const at = { added_at: testTime, updated_at: testTime, published_at: testTime };
  const article = { uid: newcomer, type: '2', title: '第一篇', content: '<p>正文</p>', likes: 9, replies: 1, ...at };
  const id = world.db.insert('posts', article);
  expect(await world.ask(newcomer, 'members/my_publish/my_creative_level', {})).toMatchObject({
    ...{ level: '1', good_article: '0', good_article_zan: '1' },
  });
  // With the tenth like the deeds suffice for level 2, yet selling also needs is_creator, so the
  // answer stays false until that is set.
  world.db.run('UPDATE posts SET likes = 10 WHERE id = ?', id);
  expect(await maySell()).toBe(false);
  world.db.run(`UPDATE users SET is_creator = '1' WHERE uid = ?`, newcomer);
  expect(await maySell()).toBe(true);
  // Deleted posts no longer count, so the deeds alone would mean level 1 again. The stored level
  // is never lowered, and the right to sell stays.
  world.db.run('UPDATE posts SET deleted_at = ? WHERE id = ?', testTime, id);
  expect(await maySell()).toBe(true);
});

test('photos and face checks end by themselves', async () => {
  await upload(newcomer);
  const { face_image } = await cardOf(newcomer);
  const key = await beginCheck(newcomer);
  // The address of a photo lasts 10 minutes and a face check 15. After 11 minutes the first has
  // ended, and after 16 the second has too.
  world.clock.now += 11 * minute;
  expect(photoAt(world.world, face_image)).toBeUndefined();
  world.clock.now += 5 * minute;
  expect(checkedAt(world.world, key)).toBeUndefined();
  // A day later the job removes the photos themselves, and without them openCard lets no new check
  // begin.
  world.clock.now += day;
  doWhatIsDue(world.world);
  expect(await cardOf(newcomer)).toMatchObject({ status_time: '1', face_image: '' });
  await expect(beginCheck(newcomer)).rejects.toThrow('照片');
});

test('a face is checked against the card that was there when the check began', async () => {
  await upload(newcomer);
  const key = await beginCheck(newcomer);
  // Name and number both differ from the stored card, so the edit counts as a change and closes
  // the open check.
  const other = { name: '别人', nationality: '汉', id_number: '110101199901011237' };
  await world.ask(newcomer, 'members/userinfo/edit_identity_card', other);
  expect(checkedAt(world.world, key)).toBeUndefined();
});

// Each row spoils one field of a good card and names a fragment of the refusal it expects. The
// date in 330106200113154626 has the month 13. The number of the other account is typed with a
// space, which shows that whitespace is removed before numbers are compared.
test.each([
  ['an empty value', { name: ' ' }, '完整'],
  ['a name with markup', { name: '<b>禾苗</b>' }, '有误'],
  ['a name of digits', { name: '12345' }, '有误'],
  ['a number that is too short', { id_number: '123' }, '有误'],
  ['a day of birth that never was', { id_number: '330106200113154626' }, '有误'],
  ['a number of another account', { id_number: '440305 198311070353' }, '另一个账号'],
])('%s is refused', async (_what, typed, reason) => {
  const card = await upload(newcomer);
  await expect(world.ask(newcomer, 'members/userinfo/edit_identity_card', { ...card, ...typed })).rejects.toThrow(
    reason,
  );
});

// The first two numbers aren't Chinese ones and pass by their shape: 8 to 17 characters with at
// least six digits. The third has 18 characters, ends in X and tells the birthday 2001-03-15. The
// names bring a comma, an apostrophe, an accent and a middle dot.
test.each([
  ['CHAN, Tai Man', 'A123456(7)'],
  ["Sinéad O'Connor", 'S1234567D'],
  ['买买提·吐尔逊', '33010620010315462X'],
])('%s with the number %s can stand on a card', async (name, id_number) => {
  const card = await upload(newcomer);
  await world.ask(newcomer, 'members/userinfo/edit_identity_card', { ...card, name, id_number });
  expect(await cardOf(newcomer)).toMatchObject({ name, id_number });
});

test('only pictures are taken for a card', async () => {
  // The name ends in .png but the content is text, so the refusal must come from the bytes. Both
  // photos are converted before anything is written, and therefore no card is left behind.
  const text = new File(['words'], 'card.png');
  await expect(upload(newcomer, { face_image: photo, back_image: text })).rejects.toThrow('图片');
  expect((await status(newcomer)).identity_status).toBe('null');
});

const certificate = { id: '', name: '证书', certify_name: 'accountant', introduce_content: 'CPA' };
const qualificationsOf = (uid: number) => world.ask(uid, 'members/creator_auth/qualification_list', {});
const nameSign = (uid: number) => world.db.get('SELECT qualification FROM users WHERE uid = ?', uid);

test('nobody approves his own qualification, nor changes that of another one', async () => {
  // The additional members try to set what belongs to the server; the row read back shows that
  // none of them was taken over.
  const forged = { ...certificate, uid: trader, status: '1', is_show: '1', endtime: '1900000000' };
  await world.ask(reader, 'members/creator_auth/qualification_apply', { ...forged, request_id: 'a' });
  // The same request_id a second time must not add a row: toMatchObject also compares the length
  // of the list.
  await world.ask(reader, 'members/creator_auth/qualification_apply', { ...forged, request_id: 'a' });
  const rows = await qualificationsOf(reader);
  expect(rows).toMatchObject([{ uid: String(reader), status: '0', is_show: '0', endtime: null }]);
  const id = rows[0]?.id ?? '';
  await expect(world.ask(reader, 'members/creator_auth/do_show', { id, is_show: '1' })).rejects.toThrow('通过');
  await expect(world.ask(trader, 'members/creator_auth/qualification_edit', { ...forged, id })).rejects.toThrow();
  // The address is neither in a record of the reader nor a picture he uploaded, so ownPicture
  // refuses it.
  const foreign = { ...forged, id, img1: '/vantorelle/upload/user/of-another.jpg' };
  await expect(world.ask(reader, 'members/creator_auth/qualification_edit', foreign)).rejects.toThrow('图片');
  await expect(world.ask(trader, 'members/creator_auth/do_del', { id })).rejects.toThrow();
  await world.ask(reader, 'members/creator_auth/do_del', { id });
  // The request_id was used before, but its record has been deleted since, so this counts as a new
  // application.
  await world.ask(reader, 'members/creator_auth/qualification_apply', { ...forged, request_id: 'a' });
  expect(await qualificationsOf(reader)).toHaveLength(1);
});

test('the sign beside a name follows the one that is shown, until it is edited or has ended', async () => {
  const shown = (await qualificationsOf(economist)).find(({ is_show }) => is_show === '1')!;
  const show = (is_show: '0' | '1') => world.ask(economist, 'members/creator_auth/do_show', { id: shown.id, is_show });
  await show('0');
  expect(nameSign(economist)).toEqual({ qualification: '' });
  await show('1');
  expect(nameSign(economist)).toEqual({ qualification: 'economist' });
  const { hyperlinks, certify_name, introduce_content, id } = shown;
  // The link is sent back as it was read. An address already in one of the user's records is
  // accepted without asking ownPicture again.
  const edited = { id, certify_name, introduce_content, name: '新证书', hyperlinks1: hyperlinks[0] };
  await world.ask(economist, 'members/creator_auth/qualification_edit', edited);
  // An edit sends the record back to review and hides it, which takes the sign away at once.
  expect(nameSign(economist)).toEqual({ qualification: '' });
  expect(await world.ask(economist, 'members/creator_auth/get_qualification', { id })).toMatchObject({
    ...{ status: '0', name: '新证书', hyperlinks },
  });

  // Approval doesn't show the record again, so the user has to do that himself. It is then valid
  // for 365 days, and 366 days later the job ends it with status 3.
  world.clock.now += minute;
  approveCertifications(world, world.clock.now);
  await show('1');
  world.clock.now += 366 * day;
  doWhatIsDue(world.world);
  expect(nameSign(economist)).toEqual({ qualification: '' });
  expect(await world.ask(economist, 'members/creator_auth/get_qualification', { id })).toMatchObject({ status: '3' });
});
