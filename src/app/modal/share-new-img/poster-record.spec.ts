import type { FlashNewsItem, SharePosterData } from './poster-record';
import { posterContent } from './poster-record';

const words: Record<string, string> = { 'news.text.benefit': '利多', 'news.text.bad': '利空' };
const translate = (key: string) => words[key] ?? (key.endsWith('neutral') ? '中性' : key);
const content = (data: SharePosterData, type: string, language: 'zh_CN' | 'en_US' = 'zh_CN') =>
  posterContent(data, type, language, translate);

const flash: FlashNewsItem = { NEWSTYPE: '1', PUBLISHTIME: '2024-01-05 10:30:00', NEWS_TITLE: '标题', IMPT_LEVEL: '2' };

it('writes the time of a flash as its language does', () => {
  expect(content(flash, '1').time).toBe('2024年01月05日 10:30:00');
  expect(content(flash, '1', 'en_US').time).toBe('05 Jan 2024,10:30:00');
  expect(content({ ...flash, PUBLISHTIME: '' }, '1').time.trim()).toBe('');
});

it('shows figures of economic data only, and a dash for a missing one', () => {
  const data = { ...flash, PREV_VAL: '22.7', FOCST_VAL: '-', CURR_VAL: '' };
  expect(content(data, '1').figures).toEqual([]);
  expect(content(data, '118').figures.map(({ value }) => value)).toEqual(['22.7', '--', '--']);
});

it.each([
  ['黄金|美元|利多', { lifts: '利多: 黄金', weighs: '利空: 美元' }],
  ['|美元|利空', { lifts: '', weighs: '利空: 美元' }],
  ['黄金|美元|中性', null],
  ['', null],
])('reads the analysis %s', (text, analysis) => {
  expect(content({ ...flash, NEWS_ANAL: text }, '118').analysis).toEqual(analysis);
  const row = { PUBLISH_TIME: '2024-01-05', IDX_PERIOD: '12月', IDX_DESC_CN: 'CPI', Res: text };
  expect(content(row, 'calendar').analysis).toEqual(analysis);
});
