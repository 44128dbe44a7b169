/** A picture as films have it: how bright it is, and two colours of half the width and height. */
export interface Picture {
  /** Multiples of 16; films show less of it where their sides aren't. */
  width: number;
  height: number;
  planes: [Uint8Array, Uint8Array, Uint8Array];
}

export interface Size {
  width: number;
  height: number;
}

export const codedSize = ({ width, height }: Size): Size => ({
  width: Math.ceil(width / 16) * 16,
  height: Math.ceil(height / 16) * 16,
});

/** Of red, green and blue for each point. Beyond the edges the last points go on. */
export function pictureOf(points: Uint8Array, { width, height }: Size): Picture {
  const coded = codedSize({ width, height });
  const luma = new Uint8Array(coded.width * coded.height);
  const [blue, red] = [new Uint8Array(luma.length / 4), new Uint8Array(luma.length / 4)];
  let [place, colour] = [0, 0];
  for (let y = 0; y < coded.height; y++) {
    const row = Math.min(y, height - 1) * width;
    for (let x = 0; x < coded.width; x++) {
      const at = (row + (x < width ? x : width - 1)) * 3;
      const r = points[at] as number;
      const g = points[at + 1] as number;
      const b = points[at + 2] as number;
      // In steps of 1/256, which are faster than decimals.
      luma[place++] = (66 * r + 129 * g + 25 * b + 4224) >> 8;
      if (x & 1 || y & 1) continue;
      blue[colour] = (112 * b - 38 * r - 74 * g + 32_896) >> 8;
      red[colour++] = (112 * r - 94 * g - 18 * b + 32_896) >> 8;
    }
  }
  return { ...coded, planes: [luma, blue, red] };
}
