/*
 * Writes an entry from top to bottom: stars and time, title, figures, effect, source. No height is
 * passed to Card.draw, so the first of its two runs measures it from where the pen stops; a run
 * that wrote something else would cut the card or leave it too long.
 */
import type { NewsEntry } from '../news/entry/news-entry';
import type { Paper } from '../share/paper';
import { Card } from './card';

const [left, right] = [24, 662];
const columns = [left, 236, 448];
const labels = ['前值', '预测值', '公布值'];

/** A piece of news, or a date of the calendar, as a picture that is as high as its words need. */
export const newsCard = (entry: NewsEntry, source: string): Paper =>
  Card.draw((card) => {
    card.skip(24);
    // Stars don't move the pen, so the time lands beside them, at 120.
    card.stars(entry.importance);
    card.line(36, { text: entry.time, x: 120, room: right - 120, ink: card.small() });
    card.skip(12);
    card.words(entry.title, card.large(), 40);
    // Without figures the labels go too, and the card is 84 lower.
    if (entry.figures.length) {
      card.skip(12);
      card.line(
        40,
        ...columns.map((x, index) => ({ text: entry.figures[index] || '--', x, room: 200, ink: card.large() })),
      );
      card.line(32, ...columns.map((x, index) => ({ text: labels[index] ?? '', x, ink: card.small() })));
    }
    writeEffect(card, entry.effect);
    card.caption(source);
    card.skip(16);
  });

/** Side by side when both fit, else below one another. */
function writeEffect(card: Card, text: string): void {
  const [favours, weighs] = text.split('|');
  const effects = [
    ...(favours ? [{ text: `利多: ${favours}`, ink: card.small('rise') }] : []),
    ...(weighs ? [{ text: `利空: ${weighs}`, ink: card.small('fall') }] : []),
  ];
  if (!effects.length) return;
  card.skip(12);
  const first = card.widthOf(effects[0]?.text ?? '', card.small());
  // The sum starts with the gap of 32. Texts of 300 and 290 make 622, less than 638, so the second
  // starts at 356.
  const whole = effects.reduce((sum, effect) => sum + card.widthOf(effect.text, effect.ink), 32);
  if (whole < right - left)
    card.line(36, ...effects.map((effect, index) => ({ ...effect, x: index ? left + first + 32 : left })));
  else for (const effect of effects) card.words(effect.text, effect.ink, 36);
}
