/*
 * Resolves the name of a scene to a finished SVG picture. sceneNamed and soldScene parse the name,
 * sceneOf checks the kind and finds the size, and bodyOf draws. A scene with a page is laid out
 * for the size asked for; a scene with a view is drawn at 600 by 400 and shown through a window
 * cut to the picture's proportions. Names that do not resolve give undefined.
 */
import {
  type ChartKind,
  chartKinds,
  type SceneKind,
  sceneKinds,
  type SceneShape,
  sceneShapes,
  sceneSizes,
} from '../addresses.ts';
import { meal, shelf } from './scenes/food.ts';
import { balance, chart, orders } from './scenes/market.ts';
import { card, certificate } from './scenes/papers.ts';
import { board, desk, hall } from './scenes/rooms.ts';
import { Paint, type Scene } from './scenes/scene.ts';
import { notes, seats, table, ticket } from './scenes/tables.ts';
import { bank, city, field, port, sunrise, waves } from './scenes/views.ts';
import { picture } from './svg.ts';

/**
 * Each closure fixes its kind, because bodyOf calls page with the paint alone; the plain chart
 * entry therefore gets no kind and picks a symbol itself.
 */
const charts = Object.fromEntries(
  chartKinds.map((kind) => [kind, { page: (paint: Paint) => chart(paint, kind) }]),
) as Record<ChartKind, Scene>;

/**
 * middle is the x, on the 600-wide view, that a narrower window is centred on. isPale lays
 * lamplight over the view.
 */
const scenes: Record<SceneKind, Scene> = {
  ...charts,
  chart: { page: chart },
  orders: { page: orders },
  balance: { page: balance },
  desk: { view: desk, middle: 290 },
  city: { view: city, middle: 300 },
  notes: { view: notes, middle: 320, isPale: true },
  port: { view: port, middle: 330 },
  bank: { view: bank, middle: 300 },
  hall: { view: hall, middle: 210 },
  sunrise: { view: sunrise, middle: 390 },
  board: { view: board, middle: 230 },
  field: { view: field, middle: 300 },
  table: { view: table, middle: 300, isPale: true },
  meal: { view: meal, middle: 300, isPale: true },
  shelf: { view: shelf, middle: 300, isPale: true },
  ticket: { view: ticket, middle: 300, isPale: true },
  card: { view: card, middle: 300, isPale: true },
  certificate: { view: certificate, middle: 300, isPale: true },
  waves: { view: waves, middle: 300 },
  seats: { view: seats, middle: 300, isPale: true },
};

/** "chart-12" or "chart-12-tall", as SVG. The size may follow: it is for the client. */
export function sceneNamed(name: string): string | undefined {
  // In chart-12-tall-300x600 the size is matched but not kept. A name that does not match at all
  // leaves an empty kind for sceneOf to check.
  const [, kind = '', seed = '', shape = 'plain'] = /^(\w+)-(\d{1,6})(?:-([a-z]+))?(?:-\d+x\d+)?$/.exec(name) ?? [];
  return (sceneShapes as readonly string[]).includes(shape)
    ? sceneOf(kind, Number(seed), shape as SceneShape)
    : undefined;
}

/** Pictures that are sold have numbers which no scene's address can name. */
const soldFrom = 1_000_000;

/** The picture for sale of whose preview this is the name: its middle, or the whole. */
export function soldScene(name: string, shape: 'square' | 'plain'): string | undefined {
  // Here the size is required: chart-12-300x200 gives seed 1000012, beyond the six digits that
  // sceneNamed accepts.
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
  // At 600 by 1800 the ratio 3 / 1.5 gives two strips of 900. At 1200 by 400 it rounds to 0, which
  // the maximum lifts to one.
  const each = height / count;
  return Array.from({ length: count }, (_, index) => {
    // The step in seed makes the stacked strips differ from each other.
    const paint = new Paint(kind, seed + index * 1000, 600, 400);
    const view = scene.view(paint) + (scene.isPale ? paint.lamplight() : '');
    // The largest window with the strip's proportions that fits in 600 by 400. A 400 by 400 strip
    // sees 400 by 400; a 1200 by 400 strip sees 600 by 200.
    const seen = { width: Math.min(600, (400 * width) / each), height: Math.min(400, (600 * each) / width) };
    // Centres the window on middle without leaving the view: for desk, 290 with a width of 400
    // gives 90.
    const left = Math.min(Math.max(scene.middle - seen.width / 2, 0), 600 - seen.width);
    const window = `${left} ${(400 - seen.height) / 2} ${seen.width} ${seen.height}`;
    return `<svg y="${index * each}" width="${width}" height="${each}" viewBox="${window}" preserveAspectRatio="xMidYMid slice">${view}</svg>`;
  }).join('');
}
