/*
 * Checks what an editor begins with for a given address: its text, caret, circle, quote and
 * pictures, with encoded, plain and broken values.
 */
import { type EditorQuery, presetOf } from './presets';

const small = (side: number) => `?x-oss-process=image/resize,limit_0,m_fill,w_${side},h_${side}/quality,q_100`;
/**
 * The "%" before a blank is no valid escape, so the plain JSON of this circle can't be decoded as
 * it stands, and `groupOf` has to read the raw text as well.
 */
const circle = { id: '12', name: '100% 黄金' };

// Caret 6 in the second row: the first colon before a line break has index 5, plus 1. The last
// colon has a blank behind it and doesn't match.
it.each<[string, EditorQuery, Record<string, unknown>]>([
  ['a topic, with a blank to go on', { topic: '%23黄金%23' }, { content: '#黄金# ', caret: Infinity }],
  ['labels, the first of which waits', { topic: '#猜#\n甲：\n乙：' }, { content: '#猜#\n甲：\n乙： ', caret: 6 }],
  ['a whole text takes its place', { topic: '%23黄金%23', content: '%E6%B6%A8' }, { content: '涨' }],
  ['a circle, encoded or not', { groupInfo: JSON.stringify(circle) }, { group: circle }],
  ['a circle, encoded once more', { groupInfo: encodeURIComponent(JSON.stringify(circle)) }, { group: circle }],
  ['a broken circle is none', { groupInfo: '{"id":', group: 'undefined' }, { group: undefined, content: '' }],
  [
    'a quote in its circle',
    { id: '7', quote_module: 'community_article', title: '%E6%B6%A8', image: '/a.jpg', group: JSON.stringify(circle) },
    {
      group: circle,
      quoteInfo: {
        quote_module: 'community_article',
        quote_target_id: '7',
        title: '涨',
        image: `/a.jpg${small(150)}`,
        groupId: '12',
      },
    },
  ],
])('begins with %s', (_what, query, preset) => {
  expect(presetOf(query, true)).toMatchObject(preset);
});

it('takes the first three pictures, drawings as they are', () => {
  const { images } = presetOf({ shareImg: encodeURIComponent('/1.jpg,/2.svg,/3.jpg,/4.jpg') }, true);
  expect(images.map(({ data }) => data)).toEqual([`/1.jpg${small(210)}`, '/2.svg', `/3.jpg${small(210)}`]);
  // The keys are the time plus the index, so pictures made in the same millisecond still differ.
  expect(new Set(images.map(({ key }) => key)).size).toBe(3);
});
