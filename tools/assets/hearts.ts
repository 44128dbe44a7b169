import { readFileSync } from 'node:fs';
import { heartAnimation } from '../../server/files/animations/heart.ts';
import { fill, line, picture } from '../../server/files/drawings/svg.ts';

const theme = readFileSync(new URL('../../src/theme/tokens.css', import.meta.url), 'utf8');
const [day = '', night = ''] = theme.split('body.dark {');

/** What a like plays, in the colours of the day and of the night. */
export const hearts = Object.entries({ Day: day, Night: night }).map(([name, tokens]): [string, string] => {
  const colour = (token: string) => new RegExp(`--vt-${token}: (#\\w{6})`).exec(tokens)?.[1] ?? '';
  const drawing = heartAnimation(colour('accent'), [colour('chart-line'), colour('level-5')]);
  return [`animation/heartAnimation${name}.json`, JSON.stringify(drawing)];
});

/** Those that rise in a live room. */
export const risingHearts = Object.entries({
  blue: '#3f83f2',
  green: '#37b67c',
  orange: '#f5853c',
  pink: '#f0679a',
  yellow: '#f5b82e',
}).map(([name, colour]): [string, string] => [
  `icon/heart-${name}.svg`,
  picture(
    32,
    32,
    fill(
      'M16 27S4.500 20.700 4.500 12.500A6.300 6.300 0 0 1 16 8.700a6.300 6.300 0 0 1 11.500 3.800C27.500 20.700 16 27 16 27z',
      colour,
    ) + line('M9 12.800a3.200 3.200 0 0 1 2.600-3.100', '#fff', 1.8, 'opacity=".75"'),
  ),
]);
