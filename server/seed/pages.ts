/*
 * Turns three long texts into rows of `cms_articles`. Each text is cut into pages, each page into
 * a head line and a body, and the body goes through `articleMarkup`.
 */
import { day } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { creators } from './pages/creators.ts';
import { qualifications } from './pages/qualifications.ts';
import { rules } from './pages/rules.ts';
import { articleMarkup } from './posts/markup.ts';

const bankCard = `<svg xmlns="http://www.w3.org/2000/svg" width="640" height="400">
<rect width="640" height="400" rx="28" fill="#1d4279"/><path d="M0 290 640 170v230H0z" fill="#12203a" opacity=".5"/>
<rect x="56" y="130" width="84" height="62" rx="10" fill="#f2c35b"/><path d="M56 161h84M98 130v62" stroke="#b98a2c" stroke-width="4"/>
<g fill="#fff" font-family="Helvetica, sans-serif"><text x="56" y="82" font-size="34" font-weight="700">SAMPLE BANK</text>
<text x="56" y="268" font-size="44" letter-spacing="3">6222 0000 0000 0000</text><text x="56" y="334" font-size="26">XIAO MAN</text></g></svg>`;
/**
 * Encoded because a bare # would end the data address at the first colour, and a quote would end
 * the attribute.
 */
const picture = `<p><img src="data:image/svg+xml,${encodeURIComponent(bankCard)}" alt=""></p>`;

/** Rules, agreements and help, each in three languages: "code | language | title", then the text. */
export function seedPages(db: Database, now: number): void {
  // Trimming first puts each text's first head line at the very start, where the loop expects it.
  const pages = [rules, creators, qualifications].flatMap((text) => text.trim().split(/\n---\n/));
  for (const page of pages) {
    const [head = '', ...text] = page.split('\n');
    const [column_code = '', lang = '', title = ''] = head.split(' | ');
    // The card goes in after the markup, since it replaces the finished paragraph. Only the first
    // [card] of a page is replaced.
    const content = articleMarkup(text.join('\n').trim()).replace('<p>[card]</p>', picture);
    db.insert('cms_articles', { column_code, lang, title, content, page_at: now - 90 * day });
  }
}
