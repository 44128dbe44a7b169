import { FACE_IMAGE_BASE_URL } from './constants';
import type { Emoticon } from './records';

/** An emoticon stands in a text as its name in square brackets. */
interface EmoticonTable {
  cn: Emoticon[];
}

const faces = (numbers: number[]): Emoticon[] =>
  numbers.map((number) => ({ name: String(number), url: `${FACE_IMAGE_BASE_URL}/face/${number}.gif` }));
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index);

const numberedFaces = 81;

/** Comments and chats. */
export const emojiTable: EmoticonTable = { cn: faces(upTo(numberedFaces)) };
/** The common set of the live rooms. */
export const liveEmojiTable: EmoticonTable = { cn: faces(upTo(40)) };
/** Our own stickers. */
export const productEmojiTable: EmoticonTable = {
  cn: ['看涨', '看跌', '满仓', '空仓', '止损', '止盈', '复盘', '收工'].map((name, index) => ({
    name,
    url: `${FACE_IMAGE_BASE_URL}/face/sticker-${index}.png`,
  })),
};

const isNumberedFace = (name: string) => /^\d{1,2}$/.test(name) && Number(name) < numberedFaces;

/** The picture of a face by what stands in its brackets. */
export function faceAddress(name: string): string | undefined {
  if (isNumberedFace(name)) return `${FACE_IMAGE_BASE_URL}/face/${Number(name)}.gif`;
  return emojiTable.cn.find((face) => face.name === name)?.url;
}
