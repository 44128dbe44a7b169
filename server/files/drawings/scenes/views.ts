/*
 * Paints landscapes, from a river city to farmland, and a plain ground of waves, each as a string
 * of SVG elements on 600 by 400. The landscapes choose an hour or a palette by whether Paint is
 * late, lay down a sky and then stack shapes from far to near, so that each layer hides the feet
 * of the one behind. Shared helpers build skies, rows of houses and ridges, and take their numbers
 * from the same Paint as their caller. Moving a call that draws therefore changes the rest of the
 * picture.
 */
import { box, circle, ellipse, fill, line, repeat, round } from '../svg.ts';
import { type Paint } from './scene.ts';

const skies = {
  dusk: ['#3c4f86', '#a77b9b', '#f4b183'],
  dawn: ['#8fb2dd', '#f3dfd0', '#fbe2c4'],
  day: ['#8fbfe8', '#cfe4f4', '#eef5fa'],
  night: ['#0d1526', '#1a2b4d', '#2c4475'],
  haze: ['#b9c4cf', '#dcdcd6', '#efe6d8'],
} as const;
type Hour = keyof typeof skies;
/**
 * By day these are all open to the city and the hills, night included. An hour added to skies
 * joins the list by itself and then needs colours in cities and in the table inside sunrise.
 */
const hours = Object.keys(skies) as Hour[];
const evening = ['dusk', 'night'] as const;

const stars = (paint: Paint, count: number, deep: number) =>
  repeat(count, () =>
    circle(
      paint.between(0, 600),
      paint.between(0, deep),
      paint.between(0.8, 1.9),
      '#dbe7ff',
      `opacity="${round(paint.between(0.3, 0.9))}"`,
    ),
  );
const clouds = (paint: Paint) =>
  repeat(3, () =>
    ellipse(
      paint.between(30, 570),
      paint.between(30, 120),
      paint.between(40, 80),
      paint.between(9, 16),
      '#fff',
      'opacity=".6"',
    ),
  );

/** Sky with what belongs to its hour. */
function skyOf(paint: Paint, hour: Hour, x = paint.between(120, 480), y = paint.between(90, 210)): string {
  // x and y are drawn only if the caller leaves them out, and before anything else here. The
  // gradient is named sky within the picture, so another fade in the same scene needs a different
  // name.
  const [define, sky] = paint.fade('sky', skies[hour]);
  // The moon hangs higher than the sun would: a y of 210 becomes 126.
  const light =
    hour === 'night' ? circle(x, y * 0.6, 24, '#e8eefb') : circle(x, y, 32, hour === 'haze' ? '#f6ead2' : '#fff0d2');
  return define + box(0, 0, 600, 400, sky) + (hour === 'night' ? stars(paint, 40, 200) : clouds(paint)) + light;
}

/**
 * Returns one path with a closed shape per house, from x -10 until 600 is passed. A house 40 wide
 * and 100 tall on floor 272 starts as M-10 272v-100h40v100z; about one in five gets a gable 16
 * high instead of the flat roof. widest should be at least 24, the lower bound of the width. A
 * large gap opens views of the row behind.
 */
function row(paint: Paint, floor: number, low: number, high: number, gap: number, widest: number): string {
  let path = '';
  for (let x = -10; x < 600;) {
    const width = paint.between(24, widest);
    const tall = paint.between(low, high);
    const roof = paint.chance(0.2) ? `l${round(width / 2)}-16l${round(width / 2)} 16` : `h${round(width)}`;
    path += `M${round(x)} ${floor}v-${round(tall)}${roof}v${round(tall)}z`;
    x += width + paint.between(2, gap);
  }
  return path;
}

const cities: Record<Hour, [far: string, near: string, landmark: string, water: [string, string], lights: string]> = {
  dusk: ['#7d6590', '#3a3f66', '#2e3459', ['#d99a86', '#3a4470'], '#ffd58f'],
  dawn: ['#a9b6cc', '#6f83a6', '#566b90', ['#e3cdbf', '#7f97b8'], '#fff2d6'],
  day: ['#b7cbdd', '#7e9dbb', '#5f82a5', ['#a6c8e0', '#5d8db3'], '#e8f4fc'],
  night: ['#1f3258', '#131f3c', '#0d1730', ['#20345c', '#0f1a33'], '#f6c87f'],
  haze: ['#c3c6c6', '#9ba3a8', '#7f8990', ['#d3d3cc', '#98a4ab'], '#f8efdc'],
};

/** A river city at one of five hours. */
export function city(paint: Paint): string {
  const hour = paint.pickBy(hours, evening);
  const [far, near, landmark, water, lights] = cities[hour];
  const [define, river] = paint.fade('river', water);
  const x = round(paint.between(180, 400));
  // The landmarks reach down to about y 270, where the river is painted over their feet. Building
  // all four costs no draws, so the choice takes just one.
  const tower = paint.pick([
    fill(`M${x - 14} 272V92l14-30 14 30v180z`, landmark) + line(`M${x} 62V34`, landmark, 3),
    fill(`M${x - 22} 272L${x - 12} 96h24l10 176z`, landmark) + line(`M${x} 96V58`, landmark, 4),
    fill(`M${x - 26} 272V110c0-24 52-24 52 0v162z`, landmark),
    circle(x, 120, 18, landmark) + circle(x, 196, 24, landmark) + line(`M${x} 40V270`, landmark, 8),
  ]);
  // The middle cable sags to y 241 at x 280, as a curve passes only halfway to its control point
  // at 306, and so stays above the deck at 262.
  const bridge = line(
    'M0 262h600M90 262V176M470 262V176M0 220Q60 200 90 176Q280 306 470 176Q520 214 600 226',
    landmark,
    5,
  );
  return [
    skyOf(paint, hour),
    fill(row(paint, 272, 50, 150, 6, 66), far),
    fill(row(paint, 272, 30, 130, 34, 60), near),
    tower,
    `<g>${repeat(70, () => box(paint.between(8, 590), paint.between(180, 264), 3.5, 4.5, lights, `opacity="${round(paint.between(0.3, 1))}"`))}</g>`,
    define + box(0, 270, 600, 130, river),
    paint.chance(0.35) ? bridge : '',
    line(
      'M376 288h58M384 304h42M368 322h74M40 300h90M180 318h70M80 350h120M470 366h90M250 380h80',
      '#fff',
      2.4,
      'opacity=".35"',
    ),
    paint.chance(0.5) ? fill('M120 338h96l-14 16h-64z', landmark) + fill('M150 338v-14h34v14z', '#f3e7dc') : '',
  ].join('');
}

const crates = ['#c7604a', '#3e6f9e', '#d9a24a', '#5d8a73', '#8a97ab', '#b4544f'] as const;

/** A container port. */
export function port(paint: Paint): string {
  // Only the width is scaled. Scaling the height too would lift the feet off y 300.
  const crane = (x: number, scale: number) =>
    `<g transform="translate(${round(x)} 0) scale(${round(scale)} 1)" fill="none" stroke="#33435f" stroke-width="7"><path d="M0 300V120M54 300V120M0 190h54M0 120h54M0 300L54 190M27 120V70M-70 112h190M27 70L-66 110M27 70l88 40"/><path d="M-40 114v44" stroke-width="3"/></g>`;
  const hull = paint.pick(['#273a57', '#7a3b34', '#2f4f48']);
  // Gives 3, 4 or 5 layers, with 4 about twice as likely as either other. Each layer starts 12
  // further right and 22 higher and holds 9 - up crates or one fewer: layer 2 has 7 or 6, from x
  // 76 and y 218.
  const high = Math.round(paint.between(3, 5));
  return [
    skyOf(paint, paint.pickBy<Hour>(['dawn', 'day', 'dusk', 'haze'], ['dusk']), 140, 150),
    crane(paint.between(400, 440), 1) +
      crane(paint.between(500, 530), 0.8) +
      (paint.chance(0.4) ? crane(250, 0.9) : ''),
    repeat(high, (up) =>
      repeat(9 - up - Math.floor(paint.draw() * 2), (at) =>
        box(52 + at * 50 + up * 12, 262 - up * 22, 47, 20, paint.pick(crates)),
      ),
    ),
    fill('M16 284h552l-40 56H70z', hull) + line('M40 306h504', '#c7604a', 7),
    fill('M20 284v-74h34v74z', '#f4f1ea') + line('M26 222h22M26 236h22', hull, 6),
    fill('M0 336h600v64H0z', '#5f86a8'),
    line('M30 354h100M190 362h80M340 352h120M500 368h70M90 384h90M280 386h130', '#fff', 2.5, 'opacity=".45"'),
  ].join('');
}

/** A bank with columns, or one of glass. */
export function bank(paint: Paint): string {
  const sky = skyOf(paint, paint.pickBy<Hour>(['day', 'dawn', 'haze', 'dusk'], ['dusk']), paint.between(60, 120), 70);
  const flag = paint.pick(['#1b61e6', '#c4453c', '#2f8a63']);
  const ground = fill('M0 372h600v28H0z', paint.pick(['#9fb08e', '#b3b7bd', '#a6a08f']));
  if (paint.chance(0.35)) {
    const glass = paint.pick(['#5f8fb8', '#4d6f8f', '#6f9a9c']);
    // Two faces meet at x 280. The floor lines flatten towards the ground: the first climbs 30 and
    // falls 44, the thirteenth climbs 1.2 and falls 5.6. A fourteenth would make the climb
    // negative and put two minus signs into the path, so 13 is the limit for these numbers.
    return [
      sky,
      fill('M150 372V70l130-40v342z', glass) + fill('M280 30l150 56v286H280z', glass, 'opacity=".72"'),
      repeat(13, (at) =>
        line(
          `M150 ${round(92 + at * 22)}l130-${round(30 - at * 2.4)}l150 ${round(44 - at * 3.2)}`,
          '#e9f2fa',
          1.8,
          'opacity=".55"',
        ),
      ),
      line('M182 62V372M215 50V372M248 40V372M317 44V372M355 58V372M392 72V372', '#e9f2fa', 1.5, 'opacity=".4"'),
      fill('M238 372v-46h84v46z', '#22344a') + line('M280 330v42', '#e9f2fa', 2),
      ground,
      repeat(
        4,
        (at) =>
          circle(50 + at * 164 - (at % 2) * 20, 346, 20, '#6f9a72') +
          box(47 + at * 164 - (at % 2) * 20, 354, 6, 20, '#6b4a35'),
      ),
    ].join('');
  }
  const stone = paint.pick([
    ['#e7dfd1', '#d5cbb8', '#b7ab94', '#8f8775', '#efe8da'],
    ['#dfe3e8', '#c9cfd7', '#a5adb8', '#7b8490', '#eef1f4'],
    ['#ead9c2', '#d6bd9c', '#b3946b', '#8a7150', '#f3e6d2'],
  ] as const);
  // The eight columns are 26 wide and 49 apart, from 115.5 to 484.5, which leaves 3.5 at each end
  // of the dark wall behind them. They end at y 324, where the steps begin.
  return [
    sky,
    fill('M90 150L300 66l210 84v22H90z', stone[0]) +
      fill('M120 146l180-70 180 70z', stone[1]) +
      circle(300, 122, 15, stone[2]),
    fill('M104 172h392v20H104z', stone[1]) + fill('M112 192h376v132H112z', stone[3]),
    repeat(8, (at) => fill(`M${115.5 + at * 49} 192h26v8h-3v112h3v12h-26v-12h3V200h-3z`, stone[4])),
    fill('M96 324h408v14H96zM76 338h448v16H76zM52 354h496v18H52z', stone[0]),
    ground,
    line('M300 66V18', '#5c6678', 4) + fill('M302 20c18-8 30 8 50 0v26c-20 8-32-8-50 0z', flag),
  ].join('');
}

/**
 * Walks from left to right, moving y each time by up to half of wild either way, plus rise. As y
 * grows downwards, a negative rise climbs: with wild 40 and rise -7 a step goes from 27 up to 13
 * down. The path is left open so that a caller can stroke it or close it along the bottom.
 */
function ridge(paint: Paint, points: number, base: number, wild: number, rise: number): string {
  let y = base;
  let path = `M0 ${base}`;
  for (let at = 1; at <= points; at++) {
    y += (paint.draw() - 0.5) * wild + rise;
    path += `L${round((600 / points) * at)} ${round(y)}`;
  }
  return path;
}

/** Hills that are charts. */
export function sunrise(paint: Paint): string {
  const hour = paint.pickBy(hours, evening);
  const [edge, far, near, nearest] = {
    dusk: ['#ffd2a6', '#8a6f9c', '#5d5486', '#3a3b66'],
    dawn: ['#1b61e6', '#9fbdf0', '#5c88d8', '#3f6cc0'],
    day: ['#2f8a63', '#a9cfb8', '#6fae8c', '#3f8a66'],
    night: ['#6f9eff', '#274580', '#1b3160', '#142549'],
    haze: ['#c4645a', '#c9b8ad', '#a08d86', '#7a6a68'],
  }[hour] as [string, string, string, string];
  // Kept in a variable because it is both filled and stroked; a second call would draw a different
  // ridge.
  const back = ridge(paint, 20, paint.between(240, 290), 40, paint.between(-7, 2));
  const birds = line('M162 98c7-8 14-7 17 0 4-7 12-8 18 0M226 72c5-6 11-5 13 0 3-5 9-6 13 0', nearest, 3.4);
  return [
    skyOf(paint, hour, paint.between(330, 470), paint.between(120, 170)),
    fill(`${back}V400H0z`, far, 'opacity=".85"') + line(back, edge, 3.4),
    fill(`${ridge(paint, 14, paint.between(300, 320), 30, -3)}V400H0z`, near),
    fill(`${ridge(paint, 10, paint.between(345, 360), 20, -1)}V400H0z`, nearest),
    hour === 'night' ? '' : birds,
  ].join('');
}

/** Farmland. */
export function field(paint: Paint): string {
  const [crop, furrow, hill] = paint.pickBy<readonly [string, string, string]>(
    [
      ['#d9b44f', '#b98f34', '#8fae7c'],
      ['#7fae62', '#5f8f4a', '#a7c4a0'],
      ['#c9d4a0', '#9fb070', '#8fa9a0'],
      ['#e9e4d8', '#bfa98a', '#9aa88a'],
    ],
    [
      ['#a8843c', '#7f6230', '#5f6f72'],
      ['#557a52', '#3f5f42', '#5f7a80'],
    ],
  );
  const x = paint.between(90, 470);
  const farm =
    fill(`M${round(x)} 232v-44l30-22 30 22v44z`, '#a4503c') +
    fill(`M${round(x + 22)} 232v-24h16v24z`, '#f4ead8') +
    box(x + 66, 170, 20, 62, '#c9cfd7', 'rx="9"');
  const mill =
    line(`M${round(x)} 234V130`, '#eef1f4', 6) +
    line(`M${round(x)} 130l0-46M${round(x)} 130l40 23M${round(x)} 130l-40 23`, '#eef1f4', 5);
  // The crop is painted after the farm or mill and covers its foot near the middle, where the
  // field begins at about y 223. The furrows fan out from 26 apart at the top to 96 at the bottom,
  // around an upright one at x 300.
  return [
    skyOf(paint, paint.pickBy<Hour>(['day', 'dawn', 'dusk', 'haze'], ['dusk'])),
    fill('M0 236c90-50 190-46 300-16s210 14 300-14v194H0z', hill),
    paint.chance(0.5) ? farm : mill,
    fill('M0 250c160-34 400-34 600-8v158H0z', crop),
    repeat(13, (at) => line(`M${300 + (at - 6) * 26} 236L${300 + (at - 6) * 96} 400`, furrow, 3.4, 'opacity=".7"')),
    paint.chance(0.4)
      ? box(150, 300, 70, 30, '#c4453c', 'rx="5"') +
        circle(166, 334, 13, '#2b2f3a') +
        circle(206, 330, 18, '#2b2f3a') +
        box(184, 276, 30, 28, '#c4453c', 'rx="3"')
      : '',
  ].join('');
}

/** Quiet lines for the ground behind a profile. */
export function waves(paint: Paint): string {
  const [define, ground] = paint.fade(
    'ground',
    paint.pick([
      ['#17305c', '#2c5a9e'],
      ['#1f3b38', '#3f7f78'],
      ['#33264f', '#6a5596'],
      ['#2b2f3a', '#5a6478'],
    ]),
    'x2="1" y2="1"',
  );
  return (
    define +
    box(0, 0, 600, 400, ground) +
    repeat(14, (at) => {
      // Six curves, each 100 wide, cross the full 600. Each starts where the last one ended, and
      // its end lies between 10 higher and 4 lower.
      const steps = repeat(
        6,
        () =>
          `c33 ${round(paint.between(-34, -4))} 67 ${round(paint.between(-10, 30))} 100 ${round(paint.between(-10, 4))}`,
      );
      // Lines fade downwards from 0.5 to 0.1, and the rounding makes them do so in steps of 0.1.
      return line(`M0 ${40 + at * 28}${steps}`, '#a9c6f5', 1.5, `opacity="${round(0.5 - at * 0.03)}"`);
    })
  );
}
