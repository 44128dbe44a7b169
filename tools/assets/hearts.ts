import { readFileSync } from 'node:fs';
import { heartAnimation } from '../../server/files/animations/heart.ts';

const theme = readFileSync(new URL('../../src/theme/tokens.css', import.meta.url), 'utf8');
const [day = '', night = ''] = theme.split('body.dark {');

/** What a like plays, in the colours of the day and of the night. */
export const hearts = Object.entries({ Day: day, Night: night }).map(([name, tokens]): [string, string] => {
  const colour = (token: string) => new RegExp(`--vt-${token}: (#\\w{6})`).exec(tokens)?.[1] ?? '';
  const drawing = heartAnimation(colour('accent'), [colour('chart-line'), colour('level-5')]);
  return [`animation/heartAnimation${name}.json`, JSON.stringify(drawing)];
});
