import { bird, coin, grey, shutEye } from '../../server/files/bird.ts';
import { circle, fill, group, line, picture } from '../../server/files/drawings/svg.ts';

/** Pictures of the notice cards. They stand on light and on dark grounds, and have no words: those are translated. */

const confetti = (places: [x: number, y: number][]) =>
  places
    .map(([x, y], index) => {
      const colour = ['#f2c35b', '#e5484d', '#5b8def', '#3cc88a'][index % 4] ?? '';
      return index % 2 ? circle(x, y, 3, colour) : line(`M${x} ${y}l5 4`, colour, 4);
    })
    .join('');

const horn =
  fill('M96 62l40-22v56l-40-16z', '#f2c35b') +
  fill('M136 34c6 0 10 15 10 34s-4 34-10 34-8-15-8-34 2-34 8-34z', '#e9ab2e') +
  fill('M88 62h10v18H88z', '#d9952a') +
  line('M160 50l12-8M164 68h14M160 86l12 8', '#e5484d', 5);

const rocket = group(
  'translate(176 62) rotate(28)',
  fill('M0-44c14 12 18 30 16 52H-16C-18-14-14-32 0-44z', '#eef1f6') +
    fill('M0-44c8 7 13 16 15 26H-15C-13-28-8-37 0-44z', '#e5484d') +
    circle(0, -6, 7, '#3a70d0') +
    circle(0, -6, 4, '#cfe0fb') +
    fill('M-16 0l-12 16 12-3zM16 0l12 16-12-3z', '#e5484d') +
    fill('M-8 10h16c0 10-4 18-8 24-4-6-8-14-8-24z', '#f2c35b'),
);

const calendar =
  fill('M150 34h64a6 6 0 0 1 6 6v58a6 6 0 0 1-6 6h-64a6 6 0 0 1-6-6V40a6 6 0 0 1 6-6z', '#eef1f6') +
  fill('M150 34h64a6 6 0 0 1 6 6v14h-76V40a6 6 0 0 1 6-6z', '#e5484d') +
  line('M162 28v12M202 28v12', grey, 5) +
  line('M166 78l11 11 22-22', '#e9ab2e', 8);

const microphone =
  fill('M176 30a16 16 0 0 1 32 0v26a16 16 0 0 1-32 0z', '#eef1f6') +
  line('M180 34h10M180 44h10M180 54h10', grey, 3) +
  line('M168 52a24 24 0 0 0 48 0M192 78v24M174 104h36', grey, 5) +
  line('M228 28c8 12 8 26 0 38M240 18c14 18 14 40 0 58', '#e5484d', 5);

const cake =
  fill('M28 62h84v38H28z', '#f7d9c4') +
  fill('M28 62h84v10c-6 8-12 8-18 0-6 8-12 8-18 0-6 8-12 8-18 0-4 6-10 7-14 3-4 2-12 2-16-5z', '#e5484d') +
  fill('M18 100h104v8H18z', grey) +
  [46, 70, 94]
    .map((x) => line(`M${x} 60V44`, '#5b8def', 5) + fill(`M${x} 26c5 6 5 12 0 14-5-2-5-8 0-14z`, '#f2c35b'))
    .join('');

const partyHat = fill('M12 5L22-18 32 4c-6-3-14-3-20 1z', '#e5484d') + circle(22, -18, 3.5, '#f2c35b');

const card = (top: string, bottom: string, drawing: string) =>
  `<defs><linearGradient id="ground" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>` +
  `<rect width="280" height="340" fill="url(#ground)"/>${drawing}`;

const cup =
  fill('M96 92h88v40c0 34-20 56-36 62v24h26v16h-68v-16h26v-24c-16-6-36-28-36-62z', '#f2c35b') +
  line('M96 104H72c0 34 12 50 32 54M184 104h24c0 34-12 50-32 54', '#e9ab2e', 9) +
  fill('M140 108l8 17 19 2-14 13 4 19-17-10-17 10 4-19-14-13 19-2z', '#fff6de');

const candles = [24, 52, 80, 108, 136, 164, 192, 220, 248]
  .map((x, index) => {
    const top = 250 - index * 9 + (index % 3) * 14;
    const colour = index % 3 === 1 ? '#3cc88a' : '#ff7a72';
    return line(`M${x} ${top - 12}v68`, colour, 2) + fill(`M${x - 7} ${top}h14v42h-14z`, colour);
  })
  .join('');

const pictures: Record<string, [width: number, height: number, drawing: string]> = {
  version: [280, 120, bird(62, 34, { turn: -8 }) + rocket + line('M120 104c20 6 34 0 44-14', grey, 3)],
  message: [280, 120, bird(28, 36) + group('translate(26 0)', horn)],
  sign: [280, 120, bird(48, 34) + calendar + coin(132, 22) + coin(238, 70) + coin(34, 24)],
  live: [280, 120, bird(62, 36) + microphone],
  cake: [
    140,
    120,
    cake +
      confetti([
        [14, 30],
        [28, 12],
        [118, 18],
        [126, 44],
      ]),
  ],
  guest: [
    140,
    120,
    bird(30, 38, { worn: partyHat, eye: shutEye }) +
      confetti([
        [12, 22],
        [112, 14],
        [124, 38],
        [20, 50],
      ]),
  ],
  contest: [
    280,
    340,
    card(
      '#17305c',
      '#0e1a33',
      `<g opacity=".4">${candles}</g>${cup}${confetti([
        [40, 60],
        [70, 40],
        [214, 44],
        [240, 76],
        [52, 120],
        [228, 124],
      ])}`,
    ),
  ],
  bill: [
    280,
    340,
    card(
      '#214ea6',
      '#112a60',
      fill('M66 84h148v226l-18-12-19 12-19-12-18 12-18-12-19 12-19-12-18 12z', '#f7f9fd') +
        line('M88 116h72M88 138h104M88 160h88', '#b9c6de', 7) +
        line('M88 228l28-20 24 12 30-34 22-10', '#e5484d', 6) +
        line('M88 256h104', '#b9c6de', 4) +
        bird(150, 20),
    ),
  ],
  'red-packet': [
    280,
    340,
    card(
      '#d83a35',
      '#a91f22',
      fill('M0 0h280v120c-40 44-90 62-140 62S40 164 0 120z', '#e5524a') +
        circle(140, 180, 44, '#f2c35b') +
        circle(140, 180, 36, '#f6d27c') +
        line('M124 164l16 34 16-34', '#a8660f', 9) +
        confetti([
          [48, 240],
          [80, 284],
          [210, 250],
          [236, 296],
          [140, 292],
        ]),
    ),
  ],
};

/** By the names of their files. */
export const notices = Object.entries(pictures).map(([name, drawing]): [string, string] => [
  `images/notice/${name}.svg`,
  picture(...drawing),
]);
