/*
 * Draws the slides of a live course as SVG. slideOf picks a drawing by its number, fills it from
 * the Lecture and sets it on a board beside the teacher, whose look depends on "voice". The live
 * stream runs through all the slides, while a recording asks for the first three by number.
 */
import {
  board,
  cover,
  heading,
  ink,
  inset,
  lectureWith,
  light,
  paragraph,
  sentencesOf,
  type Teacher,
} from '../../files/drawings/board.ts';
import { type Bar, candlesOf } from '../../files/drawings/candles.ts';
import { line, repeat } from '../../files/drawings/svg.ts';
import { words } from '../../files/drawings/words.ts';

/** What a live course shows: its subject, what it is about, the market, and what the teacher thinks. */
export interface Lecture {
  title: string;
  description: string;
  category: string;
  /** Plain text; "" when he has said nothing yet. */
  advice: string;
  teacher: Teacher;
  /**
   * The price is already written out as text; the bars run from oldest to latest.
   */
  market: { name: string; price: string; bars: readonly Bar[] };
}

/**
 * Two background colours for each category. One that isn't listed gives undefined, which is handed
 * on to lectureWith.
 */
const grounds: Record<string, readonly string[]> = {
  gold: ['#3a2d12', '#15110a'],
  forex: ['#12324a', '#0a1622'],
  beginners: ['#15403a', '#0a1d1b'],
  commodities: ['#43251c', '#1b0f0c'],
};

/**
 * The box of the chart within the board: it reaches from 150 down to 470.
 */
const chart = { left: board.left + inset, top: 150, width: board.width - 2 * inset, height: 320 };

function market({ market: { name, price, bars } }: Lecture): string {
  const { bars: drawn, meanPath, close } = candlesOf(bars, chart, { up: '#e0443f', down: '#179a66' });
  const rules = repeat(5, (row) => line(`M${chart.left} ${chart.top + row * 80}h${chart.width}`, '#e3e6ec', 1));
  // A dashed line across the chart at the height of the last close.
  const last = line(`M${chart.left} ${close}h${chart.width}`, light, 1.5, 'stroke-dasharray="4 8"');
  const figure = words(price, board.left + board.width - inset, 92, {
    size: 36,
    colour: ink,
    weight: 700,
    anchor: 'end',
  });
  // SVG paints in this order: the rules lie under the candles, and the mean and the last price
  // above them.
  return heading(`${name} · 小时图`) + figure + rules + drawn + line(meanPath, '#f2b84b', 3) + last;
}

/**
 * The position is the slide's number, which recordings and the length of the stream rely on. A
 * slide put in before the last would shift what recordings leave out.
 */
export const slides: readonly ((lecture: Lecture) => string)[] = [
  ({ title, teacher }) => cover(title, teacher.nickname),
  ({ description }) => heading('今天讲什么') + paragraph(sentencesOf(description)),
  market,
  ({ advice }) =>
    advice
      ? heading('我的观点') + paragraph(sentencesOf(advice))
      : heading('提问时间') + paragraph(['把问题打在公屏上。', '这一段讲完，一起回答。']),
];

/** One picture of the film, as SVG. */
export const slideOf = (lecture: Lecture, slide: number, voice: number): string =>
  lectureWith(slides[slide]?.(lecture) ?? '', lecture.teacher, voice, grounds[lecture.category]);
