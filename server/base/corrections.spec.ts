/*
 * Runs isCorrected on pairs of texts, in both orders.
 */
import { expect, it } from 'vitest';
import { isCorrected } from './corrections.ts';

// Up to four characters, edits decide: "说的好" to "说得真好" takes two, and twice two doesn't exceed the
// longer length, four.
it.each([
  ['今晚只看不作', '今晚只看不做', true],
  ['我也押不变', '我也押不变，拿一点小仓', true],
  ['拿一点小仓', '我也押不变，拿一点小仓', true],
  ['止损放在 4242，别动它', '另外问一句，今晚还播吗？', false],
  ['@唐小满 今晚看这里', '今晚八点看这里', true],
  ['@许明远老师 止损放哪里', '@许明远老师 今晚还播吗', false],
  ['#第一届年度总决赛# 阿鲸真稳', '#第一届年度总决赛# 磐石呢？', false],
  ['1', '2', false],
  ['说的好', '说得好', true],
  ['说的好', '说得真好', true],
  ['在嘛', '在吗', true],
  ['谢谢', '谢谢各位老师', true],
  ['老师好', '谢谢老师', false],
  ['收到', '到了', false],
  ['早', '今晚还播吗', false],
  ['Gold looks weak tonight', 'Gold looks weak tomorrow', true],
  ['Gold looks weak tonight', 'When does the show begin?', false],
  ['', '只有图片的那条', true],
])('"%s" and then "%s" are one text: %s', (before, now, isSame) => {
  // The sort by length leaves equally long texts in the order given, so swapping them changes
  // whose pairs are counted.
  expect([isCorrected(before, now), isCorrected(now, before)]).toEqual([isSame, isSame]);
});
