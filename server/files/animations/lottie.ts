/** Writes vector animations in the form that the client's player reads. Times are frames, 60 a second. */

type Numbers = number | number[];
type Property = { a: 0; k: Numbers } | { a: 1; k: object[] };
type Shape = object;

const still = (value: Numbers): Property => ({ a: 0, k: value });
const soft = { i: { x: 0.2, y: 1 }, o: { x: 0.3, y: 0 } };

/** Values by the frames at which they are reached; between them the motion starts and ends softly. */
export const moving = (...keys: [frame: number, value: Numbers][]): Property => ({
  a: 1,
  k: keys.map(([frame, value], index) => ({
    t: frame,
    s: typeof value === 'number' ? [value] : value,
    ...(index < keys.length - 1 && soft),
  })),
});

const property = (value: Numbers | Property): Property =>
  typeof value === 'number' || Array.isArray(value) ? still(value) : value;

/** "#1b61e6" as parts of one. */
const colour = (hex: string) =>
  [1, 3, 5].map((at) => Number((parseInt(hex.slice(at, at + 2), 16) / 255).toFixed(3))).concat(1);

export const fill = (hex: string): Shape => ({ ty: 'fl', c: still(colour(hex)), o: still(100), r: 1 });
export const stroke = (hex: string, width: Numbers | Property): Shape => ({
  ty: 'st',
  c: still(colour(hex)),
  o: still(100),
  w: property(width),
  lc: 2,
  lj: 2,
});
export const circle = (diameter: number): Shape => ({ ty: 'el', p: still([0, 0]), s: still([diameter, diameter]) });

/** A path of M, L, C and Z with absolute numbers. Tangents are stored relative to their points. */
export function path(drawing: string): Shape {
  const points: { v: number[]; i: number[]; o: number[] }[] = [];
  for (const [, command, numbers = ''] of drawing.matchAll(/([MLCZ])([^MLCZ]*)/g)) {
    const n = numbers.trim().split(/[ ,]+/).map(Number);
    const last = points.at(-1);
    const end = n.slice(-2);
    if (command === 'Z') continue;
    if (command === 'C' && last) last.o = [n[0]! - last.v[0]!, n[1]! - last.v[1]!];
    points.push({ v: end, i: command === 'C' ? [n[2]! - end[0]!, n[3]! - end[1]!] : [0, 0], o: [0, 0] });
  }
  const isClosed = drawing.includes('Z');
  const [first, last] = [points[0], points.at(-1)];
  // A path that comes back to its start has one point there, not two.
  if (isClosed && first && last && first !== last && String(first.v) === String(last.v)) {
    first.i = last.i;
    points.pop();
  }
  const all = (member: 'v' | 'i' | 'o') =>
    points.map((point) => point[member].map((number) => Number(number.toFixed(2))));
  return { ty: 'sh', ks: { a: 0, k: { c: isClosed, v: all('v'), i: all('i'), o: all('o') } } };
}

interface Layer {
  shapes: Shape[];
  position: Numbers | Property;
  /** Percent. */
  scale?: Numbers | Property;
  rotation?: Numbers | Property;
  /** Percent. */
  opacity?: Numbers | Property;
  /** The frames between which it is there. */
  from?: number;
  to?: number;
}

/** The first layer lies in front. */
export function animation(size: number, frames: number, layers: Layer[]): object {
  return {
    v: '5.13.0',
    fr: 60,
    ip: 0,
    op: frames,
    w: size,
    h: size,
    layers: layers.map(
      ({ shapes, position, scale = [100, 100], rotation = 0, opacity = 100, from = 0, to = frames }, index) => ({
        ty: 4,
        ind: index + 1,
        ip: from,
        op: to,
        st: 0,
        ks: {
          o: property(opacity),
          r: property(rotation),
          p: property(position),
          a: still([0, 0]),
          s: property(scale),
        },
        shapes: [
          {
            ty: 'gr',
            it: [
              ...shapes,
              { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
            ],
          },
        ],
      }),
    ),
  };
}
