import { write } from '../../server/files/drawings/glyphs.ts';
import { box, circle, fill, group, line, picture } from '../../server/files/drawings/svg.ts';
import { icons } from '../../src/app/components/common/icon/icons.ts';

const accent = '#1b61e6';

/** An icon of the client as a picture of its own: the sign is cut out of the plate in white. */
const plate = (icon: keyof typeof icons, color: string): string =>
  `<g fill="none" stroke="${color}" color="${color}" stroke-width="1.500" stroke-linecap="round" stroke-linejoin="round">${icons[icon].replaceAll('var(--vt-card)', '#fff')}</g>`;

/** Roles by the name of their picture; several user groups share one. */
export const roles = Object.entries({
  'icon-vip': 'role-staff',
  gid_2: 'role-teacher',
  gid_3: 'role-analyst',
  gid_4: 'role-star',
  gid_30: 'role-house',
} as const).map(([name, icon]): [string, string] => [name, picture(24, 24, plate(icon, accent))]);

const grounds = [
  '#dfe5ee',
  '#d3deee',
  '#c3d6f4',
  '#b6cdf6',
  '#adc8f8',
  '#3a70d0',
  '#2d62c4',
  '#214ea6',
  '#193c84',
  '#112a60',
];

/** A level as a plate of 14 points in height; it has to be read on white and on black. */
export function levelPlate(level: number): string {
  const width = level === 10 ? 34 : 27;
  const ink = level > 5 ? '#ffffff' : '#3b4a66';
  const rank = icons[`rank-${Math.ceil(level / 3) as 1 | 2 | 3 | 4}`];
  const sign = `<g fill="none" stroke="${ink}" color="${ink}" stroke-linecap="round" stroke-linejoin="round">${rank}</g>`;
  return picture(
    width,
    14,
    box(0, 0, width, 14, grounds[level - 1] ?? '', 'rx="4"') +
      group('translate(3 2) scale(.42)', sign) +
      write(String(level), 15.5, 3.4, 7.2, ink),
  );
}

/** Medals of the first three. */
export function medal(place: 1 | 2 | 3): string {
  const [ribbon, rim, face, ink] = {
    1: ['#d9534a', '#c98a1b', '#f3c766', '#6b4306'],
    2: ['#3f6ea5', '#8b95a5', '#d5dbe4', '#3d4656'],
    3: ['#4e8f76', '#a5683a', '#dda377', '#59300f'],
  }[place] as [string, string, string, string];
  return picture(
    24,
    24,
    fill('M6 1h5l3 8-4.500 2zM18 1h-5l-3 8 4.500 2z', ribbon) +
      circle(12, 15, 8, rim) +
      circle(12, 15, 6.3, face) +
      write(String(place), place === 1 ? 10.3 : 10, 11.8, 6.4, ink),
  );
}

/** Over the corner of an avatar. */
export const verified = picture(
  24,
  24,
  circle(12, 12, 12, '#fff') + circle(12, 12, 10, accent) + line('M7.500 12.300l3 3 6-6.300', '#fff', 2.4),
);
