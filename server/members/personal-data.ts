/*
 * Changes a user's own profile. `changePersonalData` runs each named member through its entry in
 * `changes`, which refuses a bad value or returns the columns to set. Only when all have passed
 * does a transaction spend the cards, update the row and note the deeds. A refusal at any of these
 * steps thus leaves the profile as it was.
 */
import type { z } from 'zod';
import type { userinfo } from '../../contract/members/userinfo.ts';
import type { Call } from '../base/call.ts';
import { isArea } from '../base/countries.ts';
import { type Message, Refusal } from '../base/refusal.ts';
import { did } from '../base/rewards/deeds.ts';
import { type CardType, goodsFor, spendCard } from '../base/rewards/goods.ts';
import { freePhotosFrom } from '../base/rewards/levels.ts';
import { ownPicture } from '../base/uploads.ts';
import { userRow } from '../base/users.ts';
import type { Value } from '../db/database.ts';
import { mayWear } from './frames.ts';

type Asked = z.output<(typeof userinfo)['members/userinfo/edit_personal_data']['body']>;
/**
 * The goods id only names a card to pay with and changes no column. As `changes` is a Record over
 * this type, a member added to the contract won't compile until it has an entry there.
 */
type Member = Exclude<keyof Asked, 'user_goods_id'>;

const longest = { nickname: 8, mood: 20, name: 40 };

/** What each member of the request changes of the user's row, once it has been looked at. */
const changes: Record<Member, (value: string, call: Call) => Record<string, Value>> = {
  // Fitness comes first: it needs no query, while the search for a taken name reads the other
  // users' names.
  nickname: (nickname, call) => {
    refuseUnfitNickname(nickname);
    refuseTakenNickname(call, nickname);
    return { nickname, had_nick: '1' };
  },
  mood: (mood) => {
    refuseIf(!mood, ['签名不能为空', '簽名不能為空', 'Write something first']);
    refuseIf(mood.length > longest.mood, ['签名最多 15 个字', '簽名最多 15 個字', 'At most 15 characters']);
    return { mood };
  },
  country: (country) => {
    refuseIf(!isArea(country), [
      '没有这个国家或地区',
      '沒有這個國家或地區',
      'Choose a country or region from the list',
    ]);
    return { country };
  },
  bg_image: (address, call) => ({ bg_image: ownPicture(call, address) }),
  // The request and the table use different names here. What follows, cards and deeds included,
  // goes by the column `avatar`.
  mzqheadimg: (address, call) => ({ avatar: ownPicture(call, address) }),
  avatar_frame: (address, call) => {
    // Both '' and '0' take the frame off, and are stored as '0'.
    const isNone = address === '' || address === '0';
    refuseIf(!isNone && !mayWear(call, address), [
      '你还不能使用这个头像框',
      '你還不能使用這個頭像框',
      "You can't use this frame yet",
    ]);
    return { avatar_frame: address || '0' };
  },
  first_name: (first_name) => ({ first_name: fitName(first_name) }),
  last_name: (last_name) => ({ last_name: fitName(last_name) }),
  sex: (sex) => {
    refuseIf(!['', '1', '2'].includes(sex), ['请选择性别', '請選擇性別', 'Choose a sex']);
    return { sex };
  },
};

/** Changes what the request names, all of it or nothing. */
export function changePersonalData(call: Call, asked: Asked): void {
  const uid = call.user();
  const row = Object.assign(
    {},
    ...(Object.keys(changes) as Member[]).map((member) => {
      // Undefined means not asked for; an empty string is a value and gets checked like others.
      const value = asked[member];
      return value === undefined ? {} : changes[member](value, call);
    }),
  ) as Record<string, Value>;
  refuseIf(!Object.keys(row).length, ['没有要修改的内容', '沒有要修改的內容', 'There is nothing to change']);
  call.db.transaction(() => {
    spendCards(call, row, Number(asked.user_goods_id));
    // Column names come from the keys that `changes` returns, not from the request. A nickname
    // alone gives "nickname = ?, had_nick = ?", with the values in the same order and the uid
    // last.
    const columns = Object.keys(row).map((column) => `${column} = ?`);
    call.db.run(`UPDATE users SET ${columns.join(', ')} WHERE uid = ?`, ...Object.values(row), uid);
    for (const deed of ['avatar', 'nickname', 'mood', 'country'] as const) if (row[deed]) did(call, deed);
  });
}

/** A first name and a first photo are free; to change them takes a card. The one that was named, if it's of that kind. */
function spendCards(call: Call, row: Record<string, Value>, id: number): void {
  const user = userRow(call.db, call.user());
  if (!user) return;
  const isOther = (column: 'first_name' | 'last_name') => row[column] !== undefined && row[column] !== user[column];
  // Either part counts as having a name: whoever has only a first name needs a card to add a last
  // name.
  const hasName = !!(user.first_name || user.last_name);
  const isRenamed = hasName && (isOther('first_name') || isOther('last_name'));
  // Sending the present photo again is no change, so it takes no card.
  const hasPhoto = !['', '0', row['avatar']].includes(user.avatar);
  const isNewFace = row['avatar'] !== undefined && hasPhoto && user.exp_level < freePhotosFrom;
  // `spendCard` is called only if a card is due. Should the photo card then be missing, the
  // transaction also undoes the spending of this one.
  if (isRenamed && !spendCard(call.db, call.now, user.uid, 'name', id)) {
    throw cardMissing(call, 'name', [
      '修改姓名需要一张姓名修改卡',
      '修改姓名需要一張姓名修改卡',
      'You need a name change card',
    ]);
  }
  if (isNewFace && !spendCard(call.db, call.now, user.uid, 'photo', id)) {
    throw cardMissing(call, 'photo', [
      '更换头像需要一张头像卡',
      '更換頭像需要一張頭像卡',
      'You need a photo change card for this',
    ]);
  }
}

/** By this code the client knows that the shop has what is missing, and where. */
const cardMissing = ({ db }: Call, type: CardType, texts: Message) => new Refusal(texts, '04', goodsFor(db, type));

function refuseIf(isUnfit: boolean, texts: Message): void {
  if (isUnfit) throw new Refusal(texts);
}

function refuseUnfitNickname(nickname: string): void {
  // Must come before the number check: `Number('')` is 0, so an empty name would be called a
  // number.
  refuseIf(!nickname, ['昵称不能为空', '暱稱不能為空', 'Please enter a nickname']);
  // `Number` ignores spaces around and reads exponents: ' 1e3 ' is 1000 and three wide spaces are
  // 0, so both are refused.
  refuseIf(!Number.isNaN(Number(nickname)), [
    '昵称不能是纯数字',
    '暱稱不能是純數字',
    "A nickname can't be just a number",
  ]);
  refuseIf(/[@#]/.test(nickname), ['昵称不能包含 @ 和 #', '暱稱不能包含 @ 和 #', "A nickname can't contain @ or #"]);
  refuseIf(nickname.length < 3 || nickname.length > longest.nickname, [
    '昵称应为 3 到 8 个字',
    '暱稱應為 3 到 8 個字',
    'Use 3 to 8 characters for your nickname',
  ]);
}

/** Names that look alike are the same one. */
const looksOf = (nickname: string) =>
  nickname
    .normalize('NFKC')
    .replace(/[\s\p{Cf}]/gu, '')
    .toLowerCase();

/** What a newcomer is called until he chooses a name: his number follows. */
const givenName = /^(?:用户|用戶|user)(?=\d+$)/;

/** Mentions go by the name: nobody else's may be taken, nor one that a newcomer will get. */
function refuseTakenNickname(call: Call, nickname: string): void {
  const looks = looksOf(nickname);
  // A user may go back to his own given name: for user 1001, '用户1001' leaves '1001'. With any
  // other number it counts as taken, even if no account has it yet.
  if (givenName.test(looks) && looks.replace(givenName, '') === String(call.user())) return;
  // Names are compared in code because the table holds them as typed. Leaving out the user himself
  // lets him send his present name again, and closed accounts free theirs.
  const others = call.db.all<{ nickname: string }>(
    'SELECT nickname FROM users WHERE uid <> ? AND closed_at IS NULL',
    call.user(),
  );
  const isTaken = givenName.test(looks) || others.some((other) => looksOf(other.nickname) === looks);
  refuseIf(isTaken, ['这个昵称已经有人用了', '這個暱稱已經有人用了', 'This nickname is taken']);
}

function fitName(name: string): string {
  // Trimmed before it is measured. An empty name is accepted.
  const typed = name.trim();
  refuseIf(typed.length > longest.name, ['姓名太长了', '姓名太長了', 'This name is too long']);
  return typed;
}
