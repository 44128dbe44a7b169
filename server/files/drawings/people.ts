/*
 * Turns a name into the SVG of a face. A name with a sex and a number feeds a seeded generator
 * that invents a Look, while other names are looked up in a fixed map; both routes end in
 * portrait. Nothing is stored for the invented people: they stay the same because the same seed
 * replays the same draws in the same order, so a change to the lists or to the order of draws
 * changes existing faces.
 */
import { type HairName } from './hair.ts';
import { type Look, portrait } from './portrait.ts';
import { pick, random } from './random.ts';

/** People whose look is known, by name. */
const known = new Map<string, Look>(
  Object.entries({
    lu: {
      ground: '#c9d8f2',
      skin: '#f2cdb0',
      tone: '#272a33',
      top: '#2d3a55',
      wear: 'coat',
      hair: 'part',
      glasses: '#3a4358',
    },
    su: { ground: '#f0d9d2', skin: '#f6d5bd', tone: '#4a2f27', top: '#c4645a', hair: 'long' },
    xu: {
      ground: '#d6dcd2',
      skin: '#e8bf9d',
      tone: '#a7abb0',
      top: '#4b5a4d',
      wear: 'coat',
      trim: '#e9ece6',
      hair: 'grey',
      glasses: '#4c5157',
    },
    jie: { ground: '#f4e3b8', skin: '#efc6a2', tone: '#1f2026', top: '#e5e8ee', hair: 'short' },
    min: { ground: '#d5e6e4', skin: '#f5d3ba', tone: '#1f232b', top: '#2f7f7a', hair: 'bob', glasses: '#1f4c4a' },
    ke: { ground: '#dcd6ea', skin: '#d9a67f', tone: '#2a211e', top: '#5a4b86', hair: 'curly', beard: true },
    he: { ground: '#e4e7ee', skin: '#f3cfb2', tone: '#3c2b26', top: '#8794ad', hair: 'bun' },
    tang: { ground: '#bfd6e8', skin: '#ecc3a0', tone: '#24507a', top: '#f0f3f7', hair: 'cap' },
  }),
);

/**
 * The length and order of these lists are part of the result, since pick multiplies a draw by the
 * length. A draw of 0.95 takes index 11 of these 12, but would take index 12 if one more were
 * added.
 */
const grounds = [
  '#c9d8f2',
  '#f0d9d2',
  '#d6dcd2',
  '#f4e3b8',
  '#d5e6e4',
  '#dcd6ea',
  '#e4e7ee',
  '#bfd6e8',
  '#f6e1cf',
  '#e6e0d3',
  '#d3e3d0',
  '#f1d6de',
];
const skins = ['#f6d5bd', '#f5d3ba', '#f2cdb0', '#f3cfb2', '#efc6a2', '#ecc3a0', '#e8bf9d', '#dcae88'];
const tones = ['#272a33', '#1f2026', '#1f232b', '#2a211e', '#3c2b26', '#4a2f27', '#5b3a2c'];
const tops = [
  '#2d3a55',
  '#c4645a',
  '#4b5a4d',
  '#e5e8ee',
  '#2f7f7a',
  '#5a4b86',
  '#8794ad',
  '#f0f3f7',
  '#b98a4a',
  '#3f6ea5',
  '#7a4a55',
  '#46606b',
  '#d99a7a',
  '#2b2f3a',
];
const trims = ['#ffffff', '#e9ece6', '#f3e4cf', '#9fb6d6', '#d8b15e'];
const caps = ['#24507a', '#8a3b3b', '#3c5a48', '#33384a', '#b98a4a'];
const frames = ['#3a4358', '#4c5157', '#1f4c4a', '#6b4a35'];

/**
 * Repeated entries are weights: short and quiff each hold two of ten places, so each comes up for
 * about a fifth of the men.
 */
const menHair: HairName[] = ['short', 'part', 'buzz', 'quiff', 'fringe', 'curly', 'cap', 'short', 'quiff', 'grey'];
const womenHair: HairName[] = ['long', 'bob', 'bun', 'pony', 'wavy', 'pixie', 'braids', 'long', 'wavy'];

/** Somebody: the same person for the same seed. */
function somebody(isWoman: boolean, seed: number): Look {
  // The offset of 7 keeps the sexes apart: man-1 starts from 31 and woman-1 from 38, and no two
  // multiples of 31 differ by 7.
  const draw = random(seed * 31 + (isWoman ? 7 : 0));
  const chance = (share: number) => draw() < share;
  const style = pick(draw, isWoman ? womenHair : menHair);
  // The object is built before it is indexed, so a cap colour is drawn for everybody; a hair tone
  // is drawn only when the style is neither cap nor grey.
  const tone = { cap: pick(draw, caps), grey: '#a7abb0' }[style as string] ?? pick(draw, tones);
  // Properties are evaluated from top to bottom, so moving one shifts the draws of those after it.
  // Frames and beards take a draw only when their conditions let them.
  return {
    ground: pick(draw, grounds),
    skin: pick(draw, skins),
    hair: style,
    tone,
    top: pick(draw, tops),
    wear: pick(draw, [undefined, undefined, 'roll', 'hood', 'stripes', 'coat', isWoman ? 'coat' : 'tie'] as const),
    trim: pick(draw, trims),
    glasses: chance(0.3) ? pick(draw, frames) : undefined,
    beard: !isWoman && style !== 'cap' && chance(0.14),
    rings: isWoman && chance(0.35) ? '#d8a93c' : undefined,
    phones: style !== 'cap' && style !== 'bun' && chance(0.06) ? '#3b4256' : undefined,
    mouth: pick(draw, ['smile', 'smile', 'laugh', 'calm'] as const),
  };
}

/** "people-lu", "man-1204" or "woman-1102", perhaps with another mouth. */
export function personNamed(name: string, mouth?: Look['mouth']): string | undefined {
  // A name that does not match leaves sex undefined and falls through to the map, as a seven-digit
  // number does. Leading zeros vanish in Number, so man-0012 is man-12.
  const [, sex, seed] = /^(man|woman)-(\d{1,6})$/.exec(name) ?? [];
  const look = sex ? somebody(sex === 'woman', Number(seed)) : known.get(name.replace(/^people-/, ''));
  // The mouth goes into a copy, because a Look from the map is shared by later calls.
  return look && portrait(mouth ? { ...look, mouth } : look);
}
