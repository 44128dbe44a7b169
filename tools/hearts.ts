/*
 * Writes the heart animation once for day and once for night. What stands before "body.dark {" in
 * tokens.css gives the day's colours, what follows it the night's.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { heartAnimation } from '../server/files/animations/heart.ts';

/** Draws the animations of a like anew, in the colours of the theme: `node tools/hearts.ts` */
const [day = '', night = ''] = readFileSync(new URL('../src/theme/tokens.css', import.meta.url), 'utf8').split(
  'body.dark {',
);
const folder = new URL('../src/assets/animation/', import.meta.url);
mkdirSync(folder, { recursive: true });

for (const [name, tokens] of Object.entries({ Day: day, Night: night })) {
  // A token that its half doesn't set in six digits gives an empty string.
  const colour = (token: string) => new RegExp(`--vt-${token}: (#\\w{6})`).exec(tokens)?.[1] ?? '';
  const drawing = heartAnimation(colour('accent'), [colour('chart-line'), colour('level-5')]);
  writeFileSync(new URL(`heartAnimation${name}.json`, folder), `${JSON.stringify(drawing)}\n`);
}
