import { type Bar, candlesOf } from '../../files/drawings/candles.ts';
import { personNamed } from '../../files/drawings/people.ts';
import { box, gradient, group, line, picture, repeat } from '../../files/drawings/svg.ts';
import { linesOf, widthOf, words } from '../../files/drawings/words.ts';

/** What a live course shows: its subject, what it is about, the market, and what the teacher thinks. */
export interface Lecture {
  title: string;
  description: string;
  category: string;
  /** Plain text; "" when he has said nothing yet. */
  advice: string;
  teacher: { nickname: string; position: string; avatar: string };
  /** His picture for an image of the drawing, where he isn't drawn himself. */
  face: string;
  market: { name: string; price: string; bars: readonly Bar[] };
}

/** While he speaks: his mouth, and how loud he is. */
export const voices = [
  { mouth: 'calm', levels: [6, 10, 8, 6, 6] },
  { mouth: 'smile', levels: [12, 26, 18, 30, 10] },
  { mouth: 'laugh', levels: [22, 16, 34, 20, 28] },
] as const;

const grounds: Record<string, [string, string]> = {
  gold: ['#3a2d12', '#15110a'],
  forex: ['#12324a', '#0a1622'],
  macro: ['#1b2c5e', '#0c1430'],
  beginners: ['#15403a', '#0a1d1b'],
  commodities: ['#43251c', '#1b0f0c'],
};
const [ink, soft, light] = ['#161a22', '#656c7a', '#2f6fe0'];
const board = { left: 24, top: 24, width: 664, height: 492 };
const inset = 40;

const heading = (text: string) =>
  words(text, board.left + inset, 92, { size: 36, colour: light, weight: 700 }) +
  line(`M${board.left + inset} 116h64`, light, 5);

/** Sentences below one another, as large as they fit. */
function paragraph(sentences: readonly string[]): string {
  const [first, room] = [176, board.top + board.height - 24];
  const at = (size: number) => {
    const width = (board.width - 2 * inset) / size;
    const lines = sentences.flatMap((sentence) => [...linesOf(sentence, width, 4), '']).slice(0, -1);
    const tops = lines.reduce<number[]>((ys, text) => [...ys, (ys.at(-1) ?? first) + size * (text ? 1.5 : 0.5)], []);
    return { size, lines, tops };
  };
  const sizes = [38, 34, 30, 26].map(at);
  const { size, lines, tops } = sizes.find((one) => (one.tops.at(-1) ?? 0) < room) ?? at(26);
  return lines
    .map((text, index) => words(text, board.left + inset, tops[index - 1] ?? first, { size, colour: ink }))
    .join('');
}

function cover({ title, teacher }: Lecture): string {
  const lines = linesOf(title, 9.5, 4);
  const first = 270 - (lines.length - 1) * 38;
  return (
    lines
      .map((text, index) => words(text, board.left + inset, first + index * 76, { size: 60, colour: ink, weight: 700 }))
      .join('') + words(teacher.nickname, board.left + inset, 470, { size: 32, colour: soft })
  );
}

const chart = { left: board.left + inset, top: 150, width: board.width - 2 * inset, height: 320 };

function market({ market: { name, price, bars } }: Lecture): string {
  const { bars: drawn, meanPath, close } = candlesOf(bars, chart, { up: '#e0443f', down: '#179a66' });
  const rules = repeat(5, (row) => line(`M${chart.left} ${chart.top + row * 80}h${chart.width}`, '#e3e6ec', 1));
  const last = line(`M${chart.left} ${close}h${chart.width}`, light, 1.5, 'stroke-dasharray="4 8"');
  const figure = words(price, board.left + board.width - inset, 92, {
    size: 36,
    colour: ink,
    weight: 700,
    anchor: 'end',
  });
  return heading(`${name} · 小时图`) + figure + rules + drawn + line(meanPath, '#f2b84b', 3) + last;
}

const sentencesOf = (text: string) => text.split(/(?<=[。！？])|\n/).filter((sentence) => sentence.trim());

export const slides: readonly ((lecture: Lecture) => string)[] = [
  cover,
  ({ description }) => heading('今天讲什么') + paragraph(sentencesOf(description)),
  market,
  ({ advice }) =>
    advice
      ? heading('我的观点') + paragraph(sentencesOf(advice))
      : heading('提问时间') + paragraph(['把问题打在公屏上。', '这一段讲完，一起回答。']),
];

const column = { left: 712, width: 224 };

function speaker({ teacher, face }: Lecture, { mouth, levels }: (typeof voices)[number]): string {
  const { left, width } = column;
  const drawn = personNamed(/\/people\/([\w-]+)\.\w+$/.exec(teacher.avatar)?.[1] ?? '', mouth);
  const size = `width="${width}" height="${width}"`;
  const portrait = drawn
    ? group(`translate(${left} 88) scale(${width / 80})`, drawn)
    : `<image x="${left}" y="88" ${size} preserveAspectRatio="xMidYMid slice" href="${face}"/>`;
  const middle = left + width / 2;
  const line1 = (text: string, y: number, largest: number, colour: string) =>
    words(text, middle, y, { size: Math.min(largest, width / widthOf(text)), colour, anchor: 'middle' });
  return (
    `<clipPath id="face"><rect x="${left}" y="88" ${size} rx="20"/></clipPath><g clip-path="url(#face)">${portrait}</g>` +
    line1(teacher.nickname, 358, 32, '#ffffff') +
    line1(teacher.position, 394, 24, '#b8c2d6') +
    levels.map((level, bar) => box(middle - 44 + bar * 20, 450 - level / 2, 8, level, '#6f9eff', 'rx="4"')).join('')
  );
}

/** One picture of the film, as SVG. */
export function slideOf(lecture: Lecture, slide: number, voice: number): string {
  const ground = gradient('ground', grounds[lecture.category] ?? ['#1b2c5e', '#0c1430']);
  const { left, top, width, height } = board;
  return picture(
    960,
    540,
    [
      ground + box(0, 0, 960, 540, 'url(#ground)') + box(left, top, width, height, '#f8f9fb', 'rx="16"'),
      slides[slide]?.(lecture) ?? '',
      speaker(lecture, voices[voice] ?? voices[0]),
    ].join(''),
  );
}
