import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

/**
 * Draws the grounds of the posters into the client's pictures, where they are kept:
 *   npx node server/files/posters/artwork.ts
 * The client lays titles, figures and the download code over them, so the white sheet, the place of the stars (80, 420)
 * and the plate for the code (60, 280 in the lower picture) must stay where they are.
 */
const folder = fileURLToPath(new URL('../../../src/assets/images/', import.meta.url));
const width = 1005;
const font = 'font-family="Noto Sans CJK SC, PingFang SC, sans-serif"';

const logo = (x: number, y: number, size: number) =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 64 64"><rect width="64" height="64" rx="15" fill="#fff"/>
  <path d="M17 19l15 28 15-28" fill="none" stroke="#1b61e6" stroke-width="6.500" stroke-linecap="round" stroke-linejoin="round"/>
  <path d="M26.500 19.500L32 29.500l5.500-10" fill="none" stroke="#9ec0ff" stroke-width="4.500" stroke-linecap="round" stroke-linejoin="round"/></svg>`;

/** Heights of a line that rises like a good week. */
const week = [54, 47, 58, 40, 45, 33, 38, 24, 30, 17, 22, 8];
const line = (left: number, right: number, top: number, height: number) =>
  week.map((y, i) => `${left + ((right - left) / (week.length - 1)) * i} ${top + (y / 60) * height}`).join('L');

const waves = Array.from(
  { length: 9 },
  (_, i) =>
    `<path d="M0 ${40 + i * 42}c120 -44 220 30 340 -6s190 -34 300 -2 220 20 365 -16" opacity="${0.34 - i * 0.03}"/>`,
).join('');

const candles = week
  .map((y, i) => {
    const [x, top, isUp] = [560 + i * 36, 150 + y * 2.4, i % 3 !== 1];
    const colour = isUp ? '#ff8f87' : '#5fd3a4';
    return `<path d="M${x} ${top - 16}v${78 + (i % 4) * 8}" stroke="${colour}" stroke-width="3"/>
    <rect x="${x - 8}" y="${top}" width="16" height="${34 + ((i * 7) % 5) * 7}" rx="3" fill="${colour}"/>`;
  })
  .join('');

const calendar = `<g transform="translate(676 96)"><rect width="216" height="196" rx="24" fill="#fff" opacity=".16"/><path d="M0 56h216" stroke="#fff" stroke-width="4" opacity=".5"/>
  <path d="M58 -14v38M158 -14v38" stroke="#fff" stroke-width="10" stroke-linecap="round"/>
  ${Array.from({ length: 15 }, (_, i) => `<rect x="${22 + (i % 5) * 36}" y="${76 + Math.floor(i / 5) * 36}" width="24" height="24" rx="6" fill="${i === 8 ? '#ffd98a' : '#fff'}" opacity="${i === 8 ? 1 : 0.5}"/>`).join('')}</g>`;

const people = `<g transform="translate(668 92)" fill="#fff"><g opacity=".4"><circle cx="46" cy="72" r="32"/><path d="M-14 186c4-48 28-68 60-68s56 20 60 68z"/><circle cx="190" cy="72" r="32"/><path d="M130 186c4-48 28-68 60-68s56 20 60 68z"/></g>
  <circle cx="118" cy="56" r="42"/><path d="M38 202c6-64 38-90 80-90s74 26 80 90z"/></g>`;

const sky = `<defs><linearGradient id="sky" x2="1" y2="1"><stop stop-color="#17305c"/><stop offset="1" stop-color="#2f6fe0"/></linearGradient></defs>`;

/** A cover with its title, and the sheet that everything else is written on. */
const top = (title = '', words = '', picture = '') => `${sky}<rect width="${width}" height="700" fill="#fff"/>
  <rect width="${width}" height="440" fill="url(#sky)"/><g fill="none" stroke="#9cc0ff" stroke-width="2">${waves}</g>${picture}
  ${logo(80, 64, 56)}<text x="152" y="106" ${font} font-size="38" font-weight="600" fill="#fff">Vantorelle</text>
  <text x="78" y="236" ${font} font-size="${title.length > 8 ? 60 : 84}" font-weight="700" fill="#fff">${title}</text>
  <text x="82" y="304" ${font} font-size="32" fill="#d7e3f8">${words}</text>
  <path d="M0 ${700}V412a44 44 0 0 1 44-44h917a44 44 0 0 1 44 44v288z" fill="#fff"/>`;

const slope = `<defs><linearGradient id="slope" x2="0" y2="1"><stop stop-color="#4f86ea"/><stop offset="1" stop-color="#174bb8"/></linearGradient></defs>`;
const plain = `${slope}<rect width="${width}" height="630" fill="url(#slope)"/>`;
const hills = `${slope}<rect width="${width}" height="630" fill="#fff"/>
  <path d="M${line(0, width, 78, 112)}V630H0z" fill="#dfe9fc"/><path d="M${line(0, width, 126, 118)}V630H0z" fill="url(#slope)"/>
  <path d="M${line(0, width, 126, 118)}" fill="none" stroke="#1b56cf" stroke-width="5" stroke-linejoin="round"/>`;

/** The plate for the code, and what it is for. */
const bottom = (ground: string, [call, reason]: Words) => `${ground}
  <rect x="40" y="260" width="220" height="220" rx="28" fill="#fff"/>
  <text x="296" y="362" ${font} font-size="44" font-weight="700" fill="#fff">${call}</text>
  <text x="296" y="418" ${font} font-size="30" fill="#e6eeff">${reason}</text>
  <text x="${width - 60}" y="574" text-anchor="end" ${font} font-size="26" fill="#cfdfff">Vantorelle</text>`;

const star = (x: number, isOn: boolean) =>
  `<path transform="translate(${x} 0)" d="M15 2.500l3.800 8 8.700 1.100-6.400 6 1.700 8.600L15 22l-7.800 4.200 1.700-8.600-6.400-6 8.700-1.100z" fill="${isOn ? '#1b61e6' : '#dfe5ee'}"/>`;
const stars = (level: number) => [0, 42, 84].map((x, i) => star(x, i < level)).join('');

type Words = [string, string];
const languages: Record<string, { flash: Words; calendar: Words; code: Words }> = {
  zh_CN: {
    flash: ['值得一看', '市场在动，先看这一条'],
    calendar: ['财经日历', '今天谁在说话，数字落在哪里'],
    code: ['长按识别二维码', '来 Vantorelle，和认真交易的人聊行情'],
  },
  zh_TW: {
    flash: ['值得一看', '市場在動，先看這一條'],
    calendar: ['財經日曆', '今天誰在說話，數字落在哪裡'],
    code: ['長按識別 QR 碼', '來 Vantorelle，和認真交易的人聊行情'],
  },
  en_US: {
    flash: ['Worth a look', 'The market is moving'],
    calendar: ['Calendar', 'Every figure that matters'],
    code: ['Scan to get the app', 'Talk markets with people who trade'],
  },
};

const drawing = (w: number, h: number, body: string) =>
  sharp(Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}">${body}</svg>`));
/** Long slopes show steps with few colours. */
const savePng = (name: string, w: number, h: number, body: string, palette = true) =>
  drawing(w, h, body).png({ palette, compressionLevel: 9 }).toFile(`${folder}${name}.png`);
const saveJpg = (name: string, h: number, body: string) =>
  drawing(width, h, body).jpeg({ quality: 84, mozjpeg: true }).toFile(`${folder}${name}.jpg`);

for (const [language, { flash, calendar: days, code }] of Object.entries(languages)) {
  await savePng(`newsBgTop_${language}_kx`, width, 700, top(...flash, candles));
  await savePng(`newsBgTop_${language}_rl`, width, 700, top(...days, calendar));
  await savePng(`newsBgBottom_${language}_rl`, width, 630, bottom(hills, code), false);
}
await savePng('newsBgTop_zh_CN', width, 700, top('我的圈子', '一群人，把一件事聊透', people));
// Circles and invitations write their own title.
await savePng('cardBgTop', width, 700, top('', '', people));
await savePng('newsBgCenter_zh_CN', width, 8, `<rect width="${width}" height="8" fill="#fff"/>`);
for (const level of [1, 2, 3]) await savePng(`star${level}`, 114, 30, stars(level));

const paper = '#eef3fc';
const activityTop = `${sky}<rect width="${width}" height="700" fill="${paper}"/><path d="M0 0h${width}v470L0 620z" fill="url(#sky)"/><g fill="none" stroke="#9cc0ff" stroke-width="2">${waves}</g>
  ${logo(60, 74, 72)}<text x="152" y="126" ${font} font-size="46" font-weight="700" fill="#fff">Vantorelle</text>`;
await saveJpg('activityShareBg_Top', 700, activityTop);
await saveJpg('activityShareBg_center', 8, `<rect width="${width}" height="8" fill="${paper}"/>`);
// Of this one only what lies below the activity's own picture is seen.
await saveJpg('activityShareBg_bottom', 630, bottom(plain, languages['zh_CN']?.code ?? ['', '']));
