import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { doneAnimation } from '../server/files/animations/done.ts';
import { adverts } from './assets/advert.ts';
import { medal, roles, verified } from './assets/badges.ts';
import { contest } from './assets/contest.ts';
import { cardPlace } from './assets/card.ts';
import { flags } from './assets/flags.ts';
import { hearts, risingHearts } from './assets/hearts.ts';
import { lace } from './assets/lace.ts';
import { notices } from './assets/notices.ts';
import { patternSource } from './assets/pattern.ts';
import { qualifications } from './assets/qualifications.ts';
import { roleRules } from './assets/role-rules.ts';
import { cover, dawn, dusk, empty, failed, homeScreen, logo } from './assets/views.ts';

/** Draws the client's pictures and animations anew, where they are kept: `node tools/run.mjs draw-assets` */
const folder = fileURLToPath(new URL('../src/assets/', import.meta.url));

/** What is drawn, by the file it is kept in. A PNG has the size of its drawing, badges have it three times. */
const files: [name: string, drawing: string, density?: number][] = [
  ...adverts,
  ['images/login_banner.png', dawn],
  ['images/login_banner_night.png', dusk()],
  ['images/home_cover.svg', cover()],
  ['images/empty_icon.png', empty],
  ['images/failed_icon.svg', failed],
  ['images/pattern_source.svg', patternSource],
  ['images/purse_lace.svg', lace],
  ['images/card_bg.svg', cardPlace],
  ['icon/logo.svg', logo],
  ['icon/logo-180.png', homeScreen(180)],
  ['icon/logo-512.png', homeScreen(512)],
  ['icon/verified.svg', verified],
  ...notices,
  ...contest,
  ...roleRules,
  ...hearts,
  ...risingHearts,
  ['animation/successAnimation.json', JSON.stringify(doneAnimation('#2b66e2', '#ffffff'))],
  ...roles.map(([name, drawing]): [string, string] => [`icon/${name}.svg`, drawing]),
  ...qualifications.map(([name, drawing]): [string, string] => [`icon/qualification/${name}.svg`, drawing]),
  ...flags.map(([name, drawing]): [string, string] => [`icon/countries/${name}`, drawing]),
  ...([1, 2, 3] as const).map((place): [string, string, number] => [
    `images/challenge_top${place}.png`,
    medal(place),
    216,
  ]),
];

for (const [name, drawing, density = 72] of files) {
  const file = join(folder, name);
  mkdirSync(dirname(file), { recursive: true });
  const isText = /\.(svg|json|txt)$/.test(name);
  const content = isText
    ? `${drawing}\n`
    : await sharp(Buffer.from(drawing), { density }).png({ palette: true, effort: 10 }).toBuffer();
  writeFileSync(file, content);
}
