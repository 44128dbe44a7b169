import { type Ink, Paper } from '../share/paper';
import { overhang } from '../share/text-lines';

/** Colours of the pictures that stand in articles: by day or by night, as their author sees them. */
const palettes = {
  day: {
    main: 'rgb(34,34,34)',
    soft: 'rgb(165,165,165)',
    ground: 'rgb(247,247,247)',
    rise: 'rgb(207,43,43)',
    fall: 'rgb(11,122,78)',
    buy: 'rgb(250,81,81)',
    sell: 'rgb(7,193,95)',
  },
  night: {
    main: 'rgb(222,222,222)',
    soft: 'rgb(102,102,102)',
    ground: 'rgb(42,42,42)',
    rise: 'rgb(255,111,106)',
    fall: 'rgb(60,200,138)',
    buy: 'rgb(255,43,75)',
    sell: 'rgb(38,165,92)',
  },
} as const;
type Colour = keyof typeof palettes.day;

const width = 686;
const edge = 24;
/** Of the column in which texts stand. */
const column = { left: edge, right: width - edge };
const star = 'm10 0 3 6.2 6.900 1-5 4.800 1.200 6.800L10 15.600l-6.100 3.200 1.200-6.800-5-4.800 6.900-1z';

/**
 * A picture of a record for an article. What is written on it moves the pen down by a line; the card ends where the pen
 * has come to, so it is laid out twice: first to learn its height, then to be drawn.
 */
export class Card {
  static readonly width = width;
  /** Also for pictures that are no cards. */
  static readonly colours = () => palettes[document.body.classList.contains('dark') ? 'night' : 'day'];
  readonly colours = Card.colours();
  y = 0;
  private paper: Paper;

  private constructor(height: number) {
    this.paper = new Paper(height, width, height === 1 ? 1 : devicePixelRatio);
    this.paper.box(0, 0, width, height, 0, this.colours.ground);
  }

  static draw(write: (card: Card) => void, height?: number): Paper {
    const ruler = new Card(1);
    write(ruler);
    const card = new Card(height ?? ruler.y);
    write(card);
    return card.paper;
  }

  /** The gap before what follows. */
  skip(gap: number): void {
    this.y += gap;
  }

  /** Texts side by side; each has its own place, and the pen goes on below them. */
  line(lead: number, ...texts: { text: string; x: number; room?: number; ink: Ink }[]): void {
    for (const { text, x, room, ink } of texts) this.paper.write(text, x, this.y + lead / 2, ink, room);
    this.y += lead;
  }

  /** A text of any length. */
  words(text: string, ink: Ink, lead: number): void {
    const lines = this.paper.linesOf(text, { left: column.left, right: column.right - overhang }, ink);
    this.paper.writeLines(lines, column.left, this.y + lead / 2, ink, lead);
    this.y += lines.length * lead;
  }

  /** A word on a ground of its own colour, in the line that is written next; gives its width. */
  mark(text: string, x: number, colour: string, lead = 40): number {
    const ink: Ink = { size: 24, colour: 'rgb(255,255,255)' };
    const size = this.paper.widthOf(text, ink) + 32;
    this.paper.box(x, this.y + lead / 2 - 22, size, 44, 22, colour);
    this.paper.write(text, x + 16, this.y + lead / 2, ink);
    return size;
  }

  /** Three stars of which as many are full as the record is important. */
  stars(importance: string): void {
    for (let place = 0; place < 3; place++)
      this.paper.shape(
        star,
        edge + place * 28,
        this.y + 8,
        place < Number(importance) ? this.colours.main : this.colours.soft,
      );
  }

  picture(picture: HTMLImageElement, x: number, width: number, height: number): void {
    this.paper.picture(picture, x, this.y, width, height);
    this.y += height;
  }

  /** Where the record comes from, at the end. */
  caption(text: string, right = column.right): void {
    this.skip(16);
    this.line(36, { text, x: right, room: right - edge, ink: { ...this.small('soft'), align: 'right' } });
  }

  /** For names and values. */
  large(colour: Colour = 'main'): Ink {
    return { size: 28, colour: this.colours[colour] };
  }

  /** For labels and captions. */
  small(colour: Colour = 'soft'): Ink {
    return { size: 24, colour: this.colours[colour] };
  }

  widthOf(text: string, ink: Ink): number {
    return this.paper.widthOf(text, ink);
  }
}
