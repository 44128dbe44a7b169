import { DefaultUrlSerializer } from '@angular/router';
import type { AutochartistItem } from '../../../../../contract/news/autochartist';
import { patternAddress, patternOf } from './pattern-address';

const item = { trade_uid: '7', messages: { teaser: '上涨 0.35% (4 小时); a/b?c#d' } } as AutochartistItem;

it('brings a pattern whole through the router', () => {
  const tree = new DefaultUrlSerializer().parse(`/${patternAddress(item)}`);
  const info = tree.root.children['primary']?.segments.at(-1)?.path ?? '';
  expect(patternOf(info)).toEqual(item);
});

it.each(['', '{', 'null', '%', '%7B%22trade_uid%22%3A%227%22%7D'])('reads "%s" without a fault', (info) => {
  expect(patternOf(info)).toEqual(info.startsWith('%7B') ? { trade_uid: '7' } : {});
});
