/*
 * Decides which avatar frames a user may choose, from the group id in his row. Each frame carries
 * its own test, and the list for the client and the check of a chosen frame both go through
 * `framesOf`, so they can't disagree.
 */
import type { AvatarFrame } from '../../contract/members/userinfo.ts';
import type { Call } from '../base/call.ts';
import { type Message, textIn } from '../base/refusal.ts';
import { type UserRow, userRow } from '../base/users.ts';
import { frameAddress } from '../files/addresses.ts';

type Wearer = Pick<UserRow, 'gid'>;

const everybody = () => true;
/** Official accounts and those of institutions. */
const houses = ({ gid }: Wearer) => gid === '21' || gid === '30';
/** Analysts and teachers, and the above. */
const recognised = (user: Wearer) => houses(user) || ['3', '4', '22', '31', '32'].includes(user.gid);

/** The drawn frames, and who may wear them. */
const frames: [drawing: string, names: Message, isFor: (user: Wearer) => boolean][] = [
  ['ring', ['蓝宝石', '藍寶石', 'Sapphire'], everybody],
  ['wave', ['浪花', '浪花', 'Waves'], everybody],
  ['wheat', ['麦穗', '麥穗', 'Wheat'], everybody],
  ['candles', ['K 线', 'K 線', 'Candlesticks'], everybody],
  ['stars', ['星夜', '星夜', 'Starry night'], everybody],
  ['spring', ['春花', '春花', 'Spring blossoms'], everybody],
  ['laurel', ['桂冠', '桂冠', 'Laurel'], recognised],
  ['house', ['官方认证', '官方認證', 'Official'], houses],
];

/**
 * Group '21' gets all eight frames, group '3' seven (no 'house'), and a group in neither list the
 * six for everybody.
 */
const framesFor = (user: Wearer) => frames.filter(([, , isFor]) => isFor(user));

export function framesOf(call: Call): AvatarFrame[] {
  const user = userRow(call.db, call.user());
  if (!user) return [];
  return framesFor(user).map(([drawing, names]) => ({
    image: frameAddress(drawing),
    name: textIn(call.language, names),
  }));
}

/**
 * Compares whole addresses, so a bare drawing name such as 'ring' isn't enough. "No frame" isn't
 * in the list either: callers handle it first.
 */
export const mayWear = (call: Call, image: string): boolean => framesOf(call).some((frame) => frame.image === image);
