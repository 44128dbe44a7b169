import { sunset } from '../../addresses.ts';
import { pick, random } from '../random.ts';
import { box, gradient } from '../svg.ts';

/** What a scene draws with. The same seed gives the same draws, so a scene is always the same picture. */
export class Paint {
  readonly width: number;
  readonly height: number;
  readonly seed: number;
  readonly draw: () => number;
  /** After sunset. */
  readonly isLate: boolean;
  private readonly prefix: string;

  constructor(kind: string, seed: number, width: number, height: number) {
    this.seed = seed;
    this.isLate = seed >= sunset && seed < 2 * sunset;
    this.width = width;
    this.height = height;
    this.prefix = `${kind}${seed}`;
    this.draw = random(seed * 7919 + kind.length * 131 + kind.charCodeAt(0));
  }

  pick<Item>(items: readonly Item[]): Item {
    return pick(this.draw, items);
  }

  /** One of those by day; after sunset one of the others. */
  pickBy<Item>(day: readonly Item[], late: readonly Item[]): Item {
    return this.pick(this.isLate ? late : day);
  }

  /** The light of a lamp on what is pale by itself. */
  lamplight(): string {
    return this.isLate ? box(0, 0, this.width, this.height, '#c49a66', 'style="mix-blend-mode:multiply"') : '';
  }

  between(low: number, high: number): number {
    return low + this.draw() * (high - low);
  }

  chance(share: number): boolean {
    return this.draw() < share;
  }

  /** "9:41" */
  time(): string {
    return `${Math.floor(this.between(7, 24))}:${String(Math.floor(this.between(0, 60))).padStart(2, '0')}`;
  }

  /** Colours from top to bottom: what defines them, and the paint to fill with. */
  fade(name: string, colors: readonly string[], more?: string): [define: string, paint: string] {
    return [gradient(`${this.prefix}${name}`, colors, more), `url(#${this.prefix}${name})`];
  }
}

/**
 * Pages and screens fill any size; views are painted on 600 by 400 and cut around their middle of interest. A pale one lies
 * under a lamp after sunset.
 */
export type Scene =
  { page: (paint: Paint) => string } | { view: (paint: Paint) => string; middle: number; isPale?: true };
