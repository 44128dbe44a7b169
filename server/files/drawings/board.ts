import { personNamed } from './people.ts';
import { box, gradient, group, line, picture } from './svg.ts';
import { linesOf, widthOf, words } from './words.ts';

/** A lecture as films show it: a white board with one slide after the other, and beside it whoever speaks. */
export interface Teacher {
  nickname: string;
  position: string;
  avatar: string;
  /** His picture for an image of the drawing, where he isn't drawn himself. */
  face: string;
}

/** While he speaks: his mouth, and how loud he is. */
export const voices = [
  { mouth: 'calm', levels: [6, 10, 8, 6, 6] },
  { mouth: 'smile', levels: [12, 26, 18, 30, 10] },
  { mouth: 'laugh', levels: [22, 16, 34, 20, 28] },
] as const;

export const [ink, soft, light] = ['#161a22', '#656c7a', '#2f6fe0'];
export const board = { left: 24, top: 24, width: 664, height: 492 };
export const inset = 40;

export const heading = (text: string): string =>
  words(text, board.left + inset, 92, { size: 36, colour: light, weight: 700 }) +
  line(`M${board.left + inset} 116h64`, light, 5);

export const sentencesOf = (text: string): string[] =>
  text.split(/(?<=[。！？])|\n/).filter((sentence) => sentence.trim());

/** Sentences below one another, as large as they fit. */
export function paragraph(sentences: readonly string[]): string {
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

/** The button that plays it lies on its middle. */
const coverTop = 136;

/** The first slide: what it's about, and below it a few words, such as the teacher's name. */
export function cover(title: string, below: string): string {
  const lines = linesOf(title, 9.5, 4);
  return (
    lines
      .map((text, index) =>
        words(text, board.left + inset, coverTop + index * 76, { size: 60, colour: ink, weight: 700 }),
      )
      .join('') + words(below, board.left + inset, 470, { size: 32, colour: soft })
  );
}

const column = { left: 712, width: 224 };

function speaker({ nickname, position, avatar, face }: Teacher, { mouth, levels }: (typeof voices)[number]): string {
  const { left, width } = column;
  const drawn = personNamed(/\/people\/([\w-]+)\.\w+$/.exec(avatar)?.[1] ?? '', mouth);
  const size = `width="${width}" height="${width}"`;
  const portrait = drawn
    ? group(`translate(${left} 88) scale(${width / 80})`, drawn)
    : `<image x="${left}" y="88" ${size} preserveAspectRatio="xMidYMid slice" href="${face}"/>`;
  const middle = left + width / 2;
  const line1 = (text: string, y: number, largest: number, colour: string) =>
    words(text, middle, y, { size: Math.min(largest, width / widthOf(text)), colour, anchor: 'middle' });
  return (
    `<clipPath id="face"><rect x="${left}" y="88" ${size} rx="20"/></clipPath><g clip-path="url(#face)">${portrait}</g>` +
    line1(nickname, 358, 32, '#ffffff') +
    line1(position, 394, 24, '#b8c2d6') +
    levels.map((level, bar) => box(middle - 44 + bar * 20, 450 - level / 2, 8, level, '#6f9eff', 'rx="4"')).join('')
  );
}

const evening = ['#1b2c5e', '#0c1430'] as const;

/** One picture of the film, as SVG. */
export function lectureWith(
  slide: string,
  teacher: Teacher,
  voice: number,
  ground: readonly string[] = evening,
): string {
  const { left, top, width, height } = board;
  return picture(
    960,
    540,
    [
      gradient('ground', ground) + box(0, 0, 960, 540, 'url(#ground)'),
      box(left, top, width, height, '#f8f9fb', 'rx="16"') + slide,
      speaker(teacher, voices[voice] ?? voices[0]),
    ].join(''),
  );
}
