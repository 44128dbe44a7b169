import { coverAddress, sceneAddress, type SceneKind } from '../../files/addresses.ts';

/** How the tables of courses, reports and lessons are written, and what becomes of them. */
export const cells = (line: string): string[] => line.split('|').map((cell) => cell.trim());
export const linesOf = (table: string): string[] => table.trim().split('\n');

const row = (line: string) =>
  `<tr>${cells(line.slice(1))
    .map((cell) => `<td>${cell}</td>`)
    .join('')}</tr>`;

/** HTML of paragraphs, and of tables where lines begin with a stroke. */
export const paragraphs = (lines: readonly string[]): string =>
  lines
    .map((line) => (line.startsWith('|') ? row(line) : `<p>${line}</p>`))
    .join('')
    .replace(/(?:<tr>.*?<\/tr>)+/g, '<table>$&</table>');

/** Each heading with the indented lines below it. */
export function chaptersOf(lines: readonly string[]): { heading: string; words: string[] }[] {
  const chapters: { heading: string; words: string[] }[] = [];
  for (const line of lines) {
    if (line.startsWith('  ')) chapters.at(-1)?.words.push(line.trim());
    else chapters.push({ heading: line, words: [] });
  }
  return chapters;
}

/** For a page of its own, where words stand upon it. */
export const cover = (scene: string, seed: number): string => coverAddress(scene as SceneKind, seed);

export const picture = (scene: string, seed: number, shape?: 'square' | 'tall'): string =>
  scene ? sceneAddress(scene as SceneKind, seed, shape) : '';
