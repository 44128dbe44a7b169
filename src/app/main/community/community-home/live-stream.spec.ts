import type { LiveEntry } from './live-stream';
import { LiveStream } from './live-stream';

const posts = (count: number) => Array.from({ length: count }, (_, index) => `post ${index}`);
const course = (id: string) => ({ id, liveItem: true }) as LiveEntry;

function streamAt(random: number, ...courses: string[]): LiveStream {
  vi.spyOn(Math, 'random').mockReturnValue(random);
  const stream = new LiveStream();
  stream.streamList = courses.map(course);
  return stream;
}
afterEach(() => vi.restoreAllMocks());

it('puts one live course into each page but the second and third', () => {
  const stream = streamAt(0.5, 'a', 'b', 'c');
  const places = [1, 2, 3, 4, 5, 6].map((page) =>
    stream.insert(posts(30), page).findIndex((row) => typeof row === 'object'),
  );
  expect(places).toEqual([8, -1, -1, 8, 8, -1]);
});

it('puts the course behind a page that is shorter than its place', () => {
  expect(streamAt(0.6, 'a').insert(posts(5), 1).at(-1)).toEqual(course('a'));
});

it('draws the places of the cards within their ranges', () => {
  expect(streamAt(0)).toMatchObject({ recommendRandom: 1, tradingcentralRandom: 0 });
  expect(streamAt(0.999)).toMatchObject({ recommendRandom: 10, tradingcentralRandom: 13 });
});
