/*
 * Holds the house's texts in three languages, in the order simplified Chinese, traditional
 * Chinese, English. As they are HTML, whatever a user has typed is escaped before it goes in.
 */
import type { Message } from '../base/refusal.ts';
import { escaped } from '../base/texts.ts';

/** What the house says in conversations, as HTML. */
export const fraudWarning: Message = [
  '涉及转账、验证码或“稳赚不赔”的话题请多留心，谨防诈骗',
  '涉及轉帳、驗證碼或「穩賺不賠」的話題請多留心，謹防詐騙',
  'Be careful when somebody brings up transfers, codes or sure profits. It may be a scam',
];

export const befriended: Message = [
  '你们已成为好友，现在可以开始聊天了',
  '你們已成為好友，現在可以開始聊天了',
  "You're friends now. Say hello!",
];

export const dismissed: Message = ['群聊已解散', '群組已解散', 'This group chat was closed'];

export const renamed = (name: string): Message => [
  `群名称已改为“${escaped(name)}”`,
  `群組名稱已改為「${escaped(name)}」`,
  `This chat is now called “${escaped(name)}”`,
];

export const announcement = (text: string): Message => {
  // Escaping comes first; a <br> put in before it would be escaped too and show as text.
  const words = escaped(text).replaceAll('\n', '<br>');
  return [`群公告：${words}`, `群組公告：${words}`, `Announcement: ${words}`];
};
