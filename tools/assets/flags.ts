import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const set = fileURLToPath(new URL('../../node_modules/flag-icons/', import.meta.url));

/** Countries and regions of the economic calendar, by the names that its server sends, with their codes in the set. */
const countries = `
中国 cn
中国台湾 tw
中国香港 hk
俄罗斯 ru
加拿大 ca
南非 za
印度 in
巴西 br
希腊 gr
德国 de
意大利 it
新加坡 sg
新西兰 nz
日本 jp
欧元区 eu
欧盟 eu
法国 fr
澳大利亚 au
瑞典 se
瑞士 ch
美国 us
英国 gb
荷兰 nl
越南 vn
韩国 kr
`;

const drawn = (inside: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480" width="640" height="480">${inside}</svg>`;

/** That of the set carries its whole coat of arms, for a picture as wide as a word. */
const spain = drawn(
  '<path fill="#aa151b" d="M0 0h640v480H0z"/><path fill="#f1bf00" d="M0 120h640v240H0z"/><path fill="#aa151b" stroke="#7a5c00" stroke-width="8" d="M150 185h90v70a45 45 0 0 1-90 0z"/>',
);
/** The organisation of the industrial countries has no flag: a globe stands for it. */
const industrialCountries = drawn(
  '<path fill="#1c6a9c" d="M0 0h640v480H0z"/><g fill="none" stroke="#fff" stroke-width="18"><circle cx="320" cy="240" r="140"/><ellipse cx="320" cy="240" rx="60" ry="140"/><path d="M180 240h280M200 165h240M200 315h240"/></g>',
);

export const flags: [name: string, drawing: string][] = [
  ...countries
    .trim()
    .split('\n')
    .map((row): [string, string] => {
      const [name, code] = row.split(' ');
      return [`${name}.svg`, readFileSync(`${set}flags/4x3/${code}.svg`, 'utf8').trim()];
    }),
  ['西班牙.svg', spain],
  ['经合组织.svg', industrialCountries],
  ['LICENSE.txt', readFileSync(`${set}LICENSE`, 'utf8').trim()],
];
