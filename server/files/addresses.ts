/** Addresses of the drawn pictures, for the demo data. The server draws them when they are asked for. */
const folder = '/vantorelle/upload/';

/** Charts of what is traded; "chart" is one of any. */
export const chartKinds = [
  'gold',
  'silver',
  'oil',
  'copper',
  'palm',
  'euro',
  'pound',
  'yen',
  'yuan',
  'dollar',
  'bonds',
  'shares',
] as const;
export type ChartKind = (typeof chartKinds)[number];

export const sceneKinds = [
  'chart',
  ...chartKinds,
  'orders',
  'balance',
  'desk',
  'city',
  'notes',
  'port',
  'bank',
  'hall',
  'sunrise',
  'board',
  'field',
  'table',
  'meal',
  'shelf',
  'ticket',
  'card',
  'certificate',
  'waves',
  'seats',
] as const;
export type SceneKind = (typeof sceneKinds)[number];

/** 3:2, 1:1, 2:1, 3:4, and the long screenshot. */
export const sceneShapes = ['plain', 'square', 'wide', 'tall', 'long'] as const;
export type SceneShape = (typeof sceneShapes)[number];

export const sceneSizes: Record<SceneShape, [width: number, height: number]> = {
  plain: [600, 400],
  square: [420, 420],
  wide: [640, 320],
  tall: [420, 560],
  long: [375, 1200],
};

/**
 * A scene such as a marked-up chart or a desk at night; another seed is another picture. The name ends with the size, as
 * an upload's does: the client keeps the picture's box with it.
 */
export const sceneAddress = (kind: SceneKind, seed: number, shape: SceneShape = 'plain'): string =>
  `${folder}scenes/${kind}-${seed}-${shape}-${sceneSizes[shape].join('x')}.jpg`;

/** Scenes with these numbers and higher ones are seen after sunset. */
export const sunset = 5000;

/** For a cover with words upon it: the veil that makes them readable turns a light picture grey. */
export const coverAddress = (kind: SceneKind, seed: number, shape?: SceneShape): string =>
  sceneAddress(kind, sunset + seed, shape);

/** Somebody's face, always the same for the same seed. */
export const portraitAddress = (sex: 'man' | 'woman', seed: number): string => `${folder}people/${sex}-${seed}.png`;

/** An avatar that is drawn by name, such as "animal/cat" or "logo/leaf". */
export const pictureAddress = (name: string): string => `${folder}people/${name.replace('/', '-')}.png`;

/** Of an area such as "SG". */
export const flagAddress = (area: string): string => `${folder}flags/${area}.png`;

export const frameAddress = (name: string): string => `${folder}frames/${name}.png`;

/** Goods of the points shop: a card by what it does, or a thing such as "mug". */
export const goodsAddress = (name: string): string => `${folder}goods/${name}.png`;

/** What viewers of a live room give, such as "rose". */
export const giftAddress = (name: string): string => `${folder}gifts/${name}.png`;

/** Of the drawn films in posts, in seconds. */
export const filmLength = 25;

/** A silent film; with "?x-oss-process=video/snapshot,t_10000,m_fast" a still of it. Lectures are drawn from their words. */
export const filmAddress = (seed: number): string => `${folder}films/${seed}.mp4`;

/** A picture from it, for lists. */
export const stillOf = (film: string): string => `${film}?x-oss-process=video/snapshot,t_10000,m_fast`;

/** A film for those alone who were told where it is. `key` has 12 random bytes. */
export const secretFilmAddress = (key: Buffer): string => `${folder}films/${key.toString('hex')}.mp4`;

/** What everybody sees of a picture that is sold: its middle. */
export const previewAddress = (kind: SceneKind, seed: number): string =>
  `${folder}previews/${kind}-${seed}-${sceneSizes.square.join('x')}.jpg`;

/** The whole of it, for those alone who were told where it is. `key` has 12 random bytes. */
export const soldPictureAddress = (key: Buffer): string => `${folder}sold/${key.toString('hex')}.jpg`;
