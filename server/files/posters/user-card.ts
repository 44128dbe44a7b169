/*
 * Makes a user's share card in two stages that meet in a file on disk. `keepUserCard` writes the
 * card as an SVG with a placeholder where the code belongs, and returns an address ending in .png.
 * When that address is asked for, `userCard` finds the file again and hands back a `Poster`, whose
 * `draw` puts in a code built for the server that was asked. Until `keepUserCard` has run for a
 * user and language, `userCard` finds nothing.
 */
import { existsSync, mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Call } from '../../base/call.ts';
import type { Language } from '../../base/refusal.ts';
import { userNamed, type UserRow } from '../../base/users.ts';
import { widthOf, words } from '../drawings/words.ts';
import { codeDrawing } from './codes.ts';
import { facePicture } from './face-picture.ts';

/** A picture that is drawn when somebody asks for it; another one has another name. */
export interface Poster {
  /**
   * Serves as the key under which the finished picture is kept, so whatever changes the picture
   * has to change this too.
   */
  name: string;
  draw: () => string;
}

const folder = '/vantorelle/cards/';
const placeOfCode = '<!-- code -->';
const invitation: Record<Language, string> = {
  zh_CN: '扫一扫，来我的主页看看',
  zh_TW: '掃一掃，來我的主頁看看',
  en_US: 'Scan the code to see my posts',
};

const fileOf = (uploads: string, name: string) => join(uploads, `card-${name}.svg`);

/**
 * Text is centred at 502, half of the card's 1005. `size` is an upper limit: at a `widthOf` of 20,
 * a size of 64 shrinks to 840 / 20 = 42.
 */
function line(text: string, y: number, size: number, colour: string, weight = 400): string {
  const fitting = Math.min(size, Math.max(30, 840 / widthOf(text)));
  const letters = [...text];
  // Below 30 nothing shrinks further, so letters go instead: at a `widthOf` of 40 the line would
  // be 1200 wide and is cut to 860. Each pass swaps the last two entries for one "…", which also
  // takes the earlier "…" away.
  while (widthOf(letters.join('')) * fitting > 860) letters.splice(-2, 2, '…');
  return words(letters.join(''), 502, y, { size: fitting, colour, weight, anchor: 'middle' });
}

const circled = (face: string) =>
  `<clipPath id="face"><circle cx="502" cy="280" r="94"/></clipPath><circle cx="502" cy="280" r="104" fill="#fff"/>
<image x="408" y="186" width="188" height="188" preserveAspectRatio="xMidYMid slice" clip-path="url(#face)" href="${face}"/>`;

const drawing = (
  user: UserRow,
  language: Language,
  face: string,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="1005" height="1340">
<defs><linearGradient id="sky" x2="1" y2="1"><stop stop-color="#17305c"/><stop offset="1" stop-color="#2f6fe0"/></linearGradient></defs>
<rect width="1005" height="1340" rx="44" fill="#fff"/><path d="M44 0h917a44 44 0 0 1 44 44v236H0V44A44 44 0 0 1 44 0z" fill="url(#sky)"/>
<g fill="none" stroke="#9cc0ff" stroke-width="2" opacity=".3"><path d="M0 70c140-50 240 40 400 0s260-20 605-40M0 130c140-50 240 40 400 0s260-20 605-40M0 190c140-50 240 40 400 0s260-20 605-40"/></g>
${words('Vantorelle', 502, 118, { size: 48, colour: '#fff', weight: 700, anchor: 'middle' })}
${face}${line(user.nickname, 452, 64, '#161a22', 700)}${line(user.mood, 516, 34, '#656c7a')}
<rect x="232" y="572" width="540" height="540" rx="36" fill="#f4f5f8"/>${placeOfCode}
${line(invitation[language], 1186, 36, '#474e5b')}${line(`ID ${user.uid}`, 1256, 28, '#656c7a')}</svg>`;

/** Draws a user's card as he is now. Its code is added when the picture is asked for, see `userCard`. */
export async function keepUserCard(uid: string, call: Call): Promise<{ image_path: string }> {
  const user = userNamed(call.db, Number(uid));
  // One file for each user and language: a later call overwrites it, and the address stays the
  // same.
  const name = `${user.uid}-${call.language}`;
  const face = await facePicture(user.avatar, call.world.uploads);
  mkdirSync(call.world.uploads, { recursive: true });
  writeFileSync(fileOf(call.world.uploads, name), drawing(user, call.language, circled(face)));
  return { image_path: `${call.origin}${folder}${name}.png` };
}

/** The card that an address names, with a code that leads to its user at this server. */
export function userCard(uploads: string, path: string, server: string): Poster | undefined {
  // Undoes the naming above: "1003-zh_CN" is the name and "1003" the uid. The pattern lets no
  // slash or dot into the name.
  const [, name = '', uid = ''] = /^\/vantorelle\/cards\/((\d+)-\w+)\.png$/.exec(path) ?? [];
  const file = fileOf(uploads, name);
  if (!name || !existsSync(file)) return undefined;
  const draw = () => {
    const { path: code, size } = codeDrawing(`${server}/#/chat/landing/${uid}`);
    const placed = `<svg x="252" y="592" width="500" height="500" viewBox="0 0 ${size} ${size}" shape-rendering="crispEdges"><rect width="${size}" height="${size}" fill="#fff"/><path d="${code}" fill="#0b0d11"/></svg>`;
    return readFileSync(file, 'utf8').replace(placeOfCode, placed);
  };
  // The time of the last change gives a rewritten card a new name, so the older picture isn't
  // found for it. The server is part of the name because the code contains its address.
  return { name: `${file} ${server} ${statSync(file).mtimeMs}`, draw };
}
