/*
 * Plants the release notes of the app, one row for each version and language, with the news as an
 * HTML list.
 */
import { day } from '../base/durations.ts';
import type { Message } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';

/**
 * Days count back from now: 0.03 is about 43 minutes ago, and -5 lies five days ahead, a version
 * still to come. Each piece of news has its texts in the order of the languages below.
 */
const versions: [version: string, daysAgo: number, news: Message[]][] = [
  [
    '3.0.0',
    -5,
    [
      ['行情图表可以横屏看了', '行情圖表可以橫向看了', 'Charts turn with your phone'],
      ['聊天支持引用帖子', '聊天支援引用貼文', 'Quote posts in your chats'],
      ['修复了夜间模式下部分图片过亮的问题', '修復了夜間模式下部分圖片過亮的問題', 'No more glaring pictures at night'],
    ],
  ],
  [
    '2.9.5',
    0.03,
    [
      ['阅读页支持调整字号', '閱讀頁支援調整字型大小', 'Choose the text size you like to read'],
      ['夜间模式的图片更柔和', '夜間模式的圖片更柔和', 'Softer pictures at night'],
      ['悬赏可以分给多个回答', '懸賞可以分給多個回答', 'Share a bounty among several answers'],
    ],
  ],
  [
    '2.9.0',
    47,
    [
      ['首页栏目可以自己排列', '首頁欄目可以自己排列', 'Arrange the columns of your home'],
      ['帖子可以附上自己的订单', '貼文可以附上自己的訂單', 'Show an order of yours in a post'],
    ],
  ],
];

export function seedVersions(db: Database, now: number): void {
  for (const [version, daysAgo, news] of versions) {
    const released_at = now - Math.round(daysAgo * day);
    ['zh_CN', 'zh_TW', 'en_US'].forEach((lang, index) => {
      // The place of the language picks the text, so both orders have to change together. Texts go
      // into the markup as they are, without escaping.
      const description = `<ol>${news.map((texts) => `<li>${texts[index]}</li>`).join('')}</ol>`;
      db.insert('version_notes', { version, lang, description, released_at });
    });
  }
}
