import { previewQuery } from './preview-query';

const images = ['/a b.jpg', '/100%25.png'];
const json = JSON.stringify(images);

it.each([
  ['encoded', encodeURIComponent(json), images],
  ['plain', '["/100%.png"]', ['/100%.png']],
  ['not a list', '{"length":2}', []],
  ['broken', '["/a.jpg"', []],
  ['missing', undefined, []],
])('finds the pictures in an address where they are %s', (_case, imgUrl, imageList) => {
  expect(previewQuery({ imgUrl }).imageList).toEqual(imageList);
});

it('begins with a picture that is there, and keeps the count as it was given', () => {
  const query = (activeNo: unknown) => previewQuery({ activeNo, imageLength: 5, imgUrl: json });
  expect([1, '1', '7', '-1', 'x'].map((activeNo) => query(activeNo).activeNo)).toEqual([1, 1, 1, 0, 0]);
  expect(query(1).imageLength).toBe('5');
});
