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
    for (let x = 0; x < coded.width; x++) {
      const at = (Math.min(y, height - 1) * width + Math.min(x, width - 1)) * 3;
      const [r, g, b] = [points[at] as number, points[at + 1] as number, points[at + 2] as number];
      luma[place++] = 16.5 + 0.257 * r + 0.504 * g + 0.098 * b;
      if (x & 1 || y & 1) continue;
      blue[colour] = 128.5 - 0.148 * r - 0.291 * g + 0.439 * b;
      red[colour++] = 128.5 + 0.439 * r - 0.368 * g - 0.071 * b;
    }
  }
  return { ...coded, planes: [luma, blue, red] };
}
