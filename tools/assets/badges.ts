import { write } from '../../server/files/drawings/glyphs.ts';
import { circle, fill, line, picture } from '../../server/files/drawings/svg.ts';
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
