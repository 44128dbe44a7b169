import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Call } from '../../call.ts';
import { type UserRow, userRow } from '../../members/users.ts';
import { type Language, Refusal } from '../../refusal.ts';
import { codeDrawing } from './codes.ts';

const folder = '/vantorelle/cards/';
const placeOfCode = '<!-- code -->';
const font = 'font-family="Noto Sans CJK SC, PingFang SC, sans-serif"';
const invitation: Record<Language, string> = {
  zh_CN: '扫一扫，来我的主页看看',
  zh_TW: '掃一掃，來我的主頁看看',
  en_US: 'Scan the code to see my posts',
};

const escaped = (text: string) => text.replace(/[<>&"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
const fileOf = (uploads: string, name: string) => join(uploads, `card-${name}.svg`);

/** Room that a text takes in letters of size 1: Chinese ones are twice as wide. */
const widthOf = (text: string) => [...text].reduce((sum, letter) => sum + (letter > '\u2e80' ? 1 : 0.56), 0);

function line(text: string, y: number, size: number, colour: string, weight = 400): string {
  const fitting = Math.min(size, Math.max(26, 840 / widthOf(text)));
  const letters = [...text];
  while (widthOf(letters.join('')) * fitting > 860) letters.splice(-2, 2, '…');
  return `<text x="502" y="${y}" text-anchor="middle" ${font} font-size="${fitting}" font-weight="${weight}" fill="${colour}">${escaped(letters.join(''))}</text>`;
}

const drawing = (
  user: UserRow,
  language: Language,
) => `<svg xmlns="http://www.w3.org/2000/svg" width="1005" height="1340">
<defs><linearGradient id="sky" x2="1" y2="1"><stop stop-color="#17305c"/><stop offset="1" stop-color="#2f6fe0"/></linearGradient></defs>
<rect width="1005" height="1340" rx="44" fill="#fff"/><path d="M44 0h917a44 44 0 0 1 44 44v236H0V44A44 44 0 0 1 44 0z" fill="url(#sky)"/>
<g fill="none" stroke="#9cc0ff" stroke-width="2" opacity=".3"><path d="M0 70c140-50 240 40 400 0s260-20 605-40M0 130c140-50 240 40 400 0s260-20 605-40M0 190c140-50 240 40 400 0s260-20 605-40"/></g>
<text x="502" y="150" text-anchor="middle" ${font} font-size="52" font-weight="700" fill="#fff">Vantorelle</text>
${line(user.nickname, 400, 64, '#161a22', 700)}${line(user.sign, 470, 34, '#656c7a')}
<rect x="222" y="540" width="560" height="560" rx="36" fill="#f4f5f8"/>${placeOfCode}
${line(invitation[language], 1190, 36, '#474e5b')}${line(`ID ${user.uid}`, 1256, 28, '#656c7a')}</svg>`;

/** Draws a user's card as he is now. Its code is added when the picture is asked for, see `userCard`. */
export function keepUserCard(uid: string, call: Call): { image_path: string } {
  const user = userRow(call.db, Number(uid));
  if (!user) throw new Refusal(['用户不存在', '用戶不存在', 'There is no such user']);
  const name = `${user.uid}-${call.language}`;
  mkdirSync(call.world.uploads, { recursive: true });
  writeFileSync(fileOf(call.world.uploads, name), drawing(user, call.language));
  return { image_path: `${folder}${name}.png` };
}

/** The card that an address names, with a code that leads to its user's home at this server. */
export function userCard(uploads: string, path: string, server: string): string | undefined {
  const [, name = '', uid = ''] = /^\/vantorelle\/cards\/((\d+)-\w+)\.png$/.exec(path) ?? [];
  const file = fileOf(uploads, name);
  if (!name || !existsSync(file)) return undefined;
  const { path: code, size } = codeDrawing(`${server}/#/tabs/ucenter/user-home/${uid}`);
  const placed = `<svg x="252" y="570" width="500" height="500" viewBox="0 0 ${size} ${size}" shape-rendering="crispEdges"><rect width="${size}" height="${size}" fill="#fff"/><path d="${code}" fill="#0b0d11"/></svg>`;
  return readFileSync(file, 'utf8').replace(placeOfCode, placed);
}
