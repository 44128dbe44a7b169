/*
 * Turns the plain text of an article into HTML. Blank lines part the blocks, the opening
 * characters of a block's first line choose its element, and bold marks are resolved in quotes,
 * lists, cells and plain paragraphs, but not in heads.
 */
import { pictures } from './parse.ts';

const strong = (text: string) => text.replace(/\*\*(.+?)\*\*/g, '<strong>$1</strong>');
/**
 * Splitting "| a | b |" leaves an empty piece outside each outer bar, and the slice drops both. A
 * row without its closing bar loses its last cell.
 */
const cells = (row: string, tag: string) =>
  row
    .split('|')
    .slice(1, -1)
    .map((cell) => `<${tag}>${strong(cell.trim())}</${tag}>`)
    .join('');

/** An article as the editor makes it, from "## heads", "> quotes", "- points", "| tables |" and "!chart:3" pictures. */
export const articleMarkup = (text: string): string =>
  text
    .split(/\n\n+/)
    .map((block) => {
      const lines = block.trim().split('\n');
      const [first = ''] = lines;
      if (first.startsWith('## ')) return `<h2>${first.slice(3)}</h2>`;
      if (first.startsWith('> '))
        return `<blockquote>${strong(lines.map((line) => line.slice(2)).join('<br>'))}</blockquote>`;
      if (first.startsWith('!')) return `<p><img src="${pictures(first.slice(1)).join('')}" alt=""></p>`;
      if (first.startsWith('- '))
        return `<ul>${lines.map((line) => `<li>${strong(line.slice(2))}</li>`).join('')}</ul>`;
      if (first.startsWith('|')) {
        const rows = lines.slice(1).map((row) => `<tr>${cells(row, 'td')}</tr>`);
        return `<table><thead><tr>${cells(first, 'th')}</tr></thead><tbody>${rows.join('')}</tbody></table>`;
      }
      return `<p>${strong(lines.join('<br>'))}</p>`;
    })
    .join('');
