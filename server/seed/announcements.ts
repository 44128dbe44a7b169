import type { Database } from '../db/database.ts';

const hotWords = ['非农怎么看', '黄金 4,250', '美联储', '年度总决赛', '人民币', '铜价', '日元', '定投'];

/** They come with the client, with words in each language. */
const covers = (name: string) =>
  Object.fromEntries(
    ['', '_tw', '_en'].map((ending) => [`cover${ending}`, `assets/images/advert_${name}${ending}.png`]),
  );

/** What the house itself shows: its advert, its notices, and the words that people search for. */
export function seedAnnouncements(db: Database): void {
  // The newest stands alone over the posts: the contest has a box of its own.
  db.insert('adverts', {
    ...covers('contest'),
    ext_links: '1',
    internal_page: 'topic-detail',
    params: JSON.stringify({ name: '#第一届年度总决赛#' }),
    fullscreen: '1',
  });
  db.insert('adverts', {
    ...covers('topics'),
    ext_links: '1',
    internal_page: 'special-topic',
    fullscreen: '1',
  });
  db.insert('announcements', {
    kind: 'message',
    title: JSON.stringify(['节假日期间的交易时间', '節假日期間的交易時間', 'Trading hours around holidays']),
    content: JSON.stringify([
      '<p>外汇与贵金属在节假日和周末照常报价，重要数据的时间以经济日历为准。</p><p>节日前后点差可能扩大，请留意隔夜仓位。</p>',
      '<p>外匯與貴金屬在節假日和週末照常報價，重要數據的時間以經濟日曆為準。</p><p>節日前後點差可能擴大，請留意隔夜部位。</p>',
      '<p>Forex and metals are quoted on holidays and on weekends, too. The economic calendar has the hours of important figures.</p><p>Spreads may widen, so keep an eye on what you hold overnight.</p>',
    ]),
  });
  for (const title of hotWords) db.insert('hot_words', { title });
}
