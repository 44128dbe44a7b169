import { type Column, textLines } from './text-lines';

export interface Ink {
  size: number;
  colour: string;
  weight?: number;
  align?: CanvasTextAlign;
}

/** Smallest letters that a phone still shows readably. */
const smallest = 30;

/** Colours of what is drawn to be sent away: the same by day and by night, for the receiver's phone is another one. */
export const inks = {
  title: '#161a22',
  text: '#474e5b',
  soft: '#656c7a',
  accent: '#175ce0',
  sunken: '#f4f5f8',
} as const;

/**
 * A canvas, as wide as all posters unless it is told otherwise, on which texts stand on the middle of their line. With a
 * `density` it has so many pixels to a point.
 */
export class Paper {
  static readonly width = 1005;
  private readonly canvas = document.createElement('canvas');
  private readonly context = this.canvas.getContext('2d') as CanvasRenderingContext2D;

  constructor(
    readonly height: number,
    readonly width = Paper.width,
    density = 1,
  ) {
    this.canvas.width = Math.round(width * density);
    this.canvas.height = Math.round(height * density);
    this.context.scale(density, density);
    this.context.textBaseline = 'middle';
  }

  widthOf(text: string, ink: Ink): number {
    this.dip(ink);
    return this.context.measureText(text).width;
  }

  linesOf(text: string, column: Column, ink: Ink): string[] {
    this.dip(ink);
    return textLines(text, column, (part) => this.context.measureText(part).width);
  }

  /** One line. What is wider than its room gets smaller, then shorter. */
  write(text: string, x: number, y: number, ink: Ink, room = Infinity): void {
    const width = this.widthOf(text, ink);
    const size = width > room ? Math.max(Math.min(smallest, ink.size), (ink.size * room) / width) : ink.size;
    this.dip({ ...ink, size });
    this.context.fillText(this.shortened(text, room), x, y);
  }

  /** Several lines; gives the middle of the last one. */
  writeLines(lines: string[], x: number, y: number, ink: Ink, lead: number): number {
    this.dip(ink);
    lines.forEach((line, index) => this.context.fillText(line, x, y + index * lead));
    return y + Math.max(0, lines.length - 1) * lead;
  }

  box(x: number, y: number, width: number, height: number, radius: number, colour: string): void {
    this.context.fillStyle = colour;
    this.context.beginPath();
    this.context.roundRect(x, y, width, height, radius);
    this.context.fill();
  }

  /** An outline of an icon's kind, such as "m12 4…z", at its place. */
  shape(path: string, x: number, y: number, colour: string): void {
    this.context.save();
    this.context.translate(x, y);
    this.context.fillStyle = colour;
    this.context.fill(new Path2D(path));
    this.context.restore();
  }

  picture(picture: HTMLImageElement | undefined, x: number, y: number, width: number, height: number): void {
    if (picture) this.context.drawImage(picture, x, y, width, height);
  }

  /** The middle of a picture, with round corners. */
  portrait(picture: HTMLImageElement | undefined, x: number, y: number, size: number, radius: number): void {
    this.box(x, y, size, size, radius, inks.sunken);
    if (!picture) return;
    const side = Math.min(picture.naturalWidth, picture.naturalHeight);
    const [left, top] = [(picture.naturalWidth - side) / 2, (picture.naturalHeight - side) / 2];
    this.context.save();
    this.context.clip();
    this.context.drawImage(picture, left, top, side, side, x, y, size, size);
    this.context.restore();
  }

  toPicture(): string {
    return this.canvas.toDataURL('image/png', 0.8);
  }

  private shortened(text: string, room: number): string {
    const isTooWide = (part: string) => this.context.measureText(part).width > room;
    if (!isTooWide(text)) return text;
    const letters = [...text];
    while (letters.length && isTooWide(`${letters.join('')}…`)) letters.pop();
    return `${letters.join('')}…`;
  }

  private dip({ size, colour, weight = 400, align = 'left' }: Ink): void {
    this.context.font = `${weight} ${size}px Helvetica, "PingFang SC", "Noto Sans CJK SC", sans-serif`;
    this.context.fillStyle = colour;
    this.context.textAlign = align;
  }
}
