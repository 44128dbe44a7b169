import { type SceneKind, sceneKinds, type SceneShape, sceneShapes, sceneSizes } from '../addresses.ts';
import { balance, chart, orders } from './scenes/market.ts';
import { board, desk, hall } from './scenes/rooms.ts';
import { Paint, type Scene } from './scenes/scene.ts';
import { notes, seats, table, ticket } from './scenes/tables.ts';
import { bank, city, field, port, sunrise, waves } from './scenes/views.ts';
import { picture } from './svg.ts';

const scenes: Record<SceneKind, Scene> = {
  chart: { page: chart },
  orders: { page: orders },
  balance: { page: balance },
  desk: { view: desk, middle: 290 },
  city: { view: city, middle: 300 },
  notes: { view: notes, middle: 320 },
  port: { view: port, middle: 330 },
  bank: { view: bank, middle: 300 },
  hall: { view: hall, middle: 210 },
  sunrise: { view: sunrise, middle: 390 },
  board: { view: board, middle: 230 },
  field: { view: field, middle: 300 },
  table: { view: table, middle: 300 },
  ticket: { view: ticket, middle: 300 },
  waves: { view: waves, middle: 300 },
  seats: { view: seats, middle: 300 },
};

/** "chart-12" or "chart-12-tall", as SVG. The size may follow: it is for the client. */
export function sceneNamed(name: string): string | undefined {
  const [, kind = '', seed = '', shape = 'plain'] = /^(\w+)-(\d{1,6})(?:-([a-z]+))?(?:-\d+x\d+)?$/.exec(name) ?? [];
  return (sceneShapes as readonly string[]).includes(shape)
    ? sceneOf(kind, Number(seed), shape as SceneShape)
    : undefined;
}

/** Pictures that are sold have numbers which no scene's address can name. */
const soldFrom = 1_000_000;

/** The picture for sale of whose preview this is the name: its middle, or the whole. */
export function soldScene(name: string, shape: 'square' | 'plain'): string | undefined {
  const [, kind = '', seed = ''] = /^(\w+)-(\d{1,6})-\d+x\d+$/.exec(name) ?? [];
  return sceneOf(kind, soldFrom + Number(seed), shape);
}

function sceneOf(kind: string, seed: number, shape: SceneShape): string | undefined {
  if (!(sceneKinds as readonly string[]).includes(kind)) return undefined;
  const [width, height] = sceneSizes[shape];
  return picture(width, height, bodyOf(kind as SceneKind, seed, width, height), 2);
}

function bodyOf(kind: SceneKind, seed: number, width: number, height: number): string {
  const scene = scenes[kind];
  if ('page' in scene) return scene.page(new Paint(kind, seed, width, height));
  // What is much higher than a view shows several of them, one below the other.
  const count = Math.max(1, Math.round(height / width / 1.5));
  const each = height / count;
  return Array.from({ length: count }, (_, index) => {
    const view = scene.view(new Paint(kind, seed + index * 1000, 600, 400));
    const seen = { width: Math.min(600, (400 * width) / each), height: Math.min(400, (600 * each) / width) };
    const left = Math.min(Math.max(scene.middle - seen.width / 2, 0), 600 - seen.width);
    const window = `${left} ${(400 - seen.height) / 2} ${seen.width} ${seen.height}`;
    return `<svg y="${index * each}" width="${width}" height="${each}" viewBox="${window}" preserveAspectRatio="xMidYMid slice">${view}</svg>`;
  }).join('');
}
