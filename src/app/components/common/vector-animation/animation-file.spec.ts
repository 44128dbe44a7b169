import { loadAnimation } from './animation-file';

const address = 'https://files.example/titles/2.json';
const answer = vi.fn<(address: string, options: RequestInit) => Promise<Response>>();
const answerWith = (content: object) => answer.mockImplementation(() => Promise.resolve(Response.json(content)));

beforeEach(() => vi.stubGlobal('fetch', answer.mockReset()));
afterEach(() => vi.unstubAllGlobals());

it('asks again after a failure, then keeps the file and gives every player its own copy', async () => {
  answerWith({ html: 'not found' });
  await expect(loadAnimation(address)).rejects.toThrow('no animation');
  answerWith({ layers: [] });
  const [one, other] = await Promise.all([loadAnimation(address), loadAnimation(address)]);
  expect(one).toEqual(other);
  expect(one).not.toBe(other);
  expect(answer).toHaveBeenCalledTimes(2);
  expect(answer.mock.lastCall?.[1].credentials).toBe('omit');
});

it('loads no style sheets for fonts, and pictures from beside the file', async () => {
  const fonts = { list: [{ fName: 'Any', fFamily: 'Any', fOrigin: 'g', fPath: 'https://elsewhere.example/all.css' }] };
  const assets = [
    { id: 'beside', u: 'images/', p: 'cup.png', e: 0 },
    { id: 'inside', u: '', p: 'data:image/png;base64,AAAA', e: 1 },
  ];
  answerWith({ layers: [], fonts, assets });
  const animation = await loadAnimation(`${address}?with-fonts`);
  expect(animation.fonts?.list[0]?.fPath).toBe('');
  expect(animation.assets?.map(({ u }) => u)).toEqual(['https://files.example/titles/images/', '']);
});
