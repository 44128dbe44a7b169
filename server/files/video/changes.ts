import type { Picture } from './picture.ts';

/** Whether 16 x 16 samples differ, or their colours. */
function differs({ width, planes }: Picture, other: Picture, x: number, y: number): boolean {
  return planes.some((plane, index) => {
    const [before, half] = [other.planes[index] as Uint8Array, index ? 2 : 1];
    for (let row = y / half; row < (y + 16) / half; row++) {
      const from = (row * width + x) / half;
      for (let at = from; at < from + 16 / half; at++) if (plane[at] !== before[at]) return true;
    }
    return false;
  });
}

/** Where pictures differ from one another: 1 for each square that does. Whoever speaks shows the same few again and again. */
export class Changes {
  private readonly known = new WeakMap<Picture, WeakMap<Picture, Uint8Array>>();

  between(one: Picture, other: Picture): Uint8Array {
    const ofOne = this.known.get(one) ?? new WeakMap<Picture, Uint8Array>();
    this.known.set(one, ofOne);
    const changed = ofOne.get(other) ?? this.compare(one, other);
    ofOne.set(other, changed);
    return changed;
  }

  private compare(one: Picture, other: Picture): Uint8Array {
    const columns = one.width / 16;
    const changed = new Uint8Array((columns * one.height) / 16);
    if (one === other) return changed;
    return changed.map((_, place) =>
      Number(differs(one, other, (place % columns) * 16, Math.floor(place / columns) * 16)),
    );
  }
}
