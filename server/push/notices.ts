import type { Notice, NoticeCode } from '../../contract/common/general.ts';

/** One notice of each kind that the client's dialog has a card for. */
const notices = {
  app_version_update: {
    version: '3.0.0',
    content: '<p>1. 行情图表可以横屏看了</p><p>2. 聊天支持引用帖子</p><p>3. 修复了夜间模式下部分图片过亮的问题</p>',
  },
  important_msg: {
    content:
      '<p>因系统升级，1 月 2 日 02:00 至 04:00 充值和提现暂停服务，其他功能不受影响。</p><p>升级期间提交的提现申请会在恢复后按顺序处理。</p>',
  },
  birth_date_gift: { title: '生日快乐！你有一份生日礼物', btns: [{ text: '去领取' }] },
  sign_in: { title: '本周已签到 5 天' },
  notice: {},
  trade_plan: {},
  bill_2022: {},
  hb_2022: {},
} satisfies Record<NoticeCode, Partial<Notice>>;

export const noticeKinds = Object.keys(notices);

/** The notices of these kinds; without any, one of each. */
export const noticesOf = (kinds: string[]): Notice[] =>
  (Object.entries(notices) as [NoticeCode, Partial<Notice>][])
    .filter(([code]) => !kinds.length || kinds.includes(code))
    .map(([code, members]) => ({ code, title: '', content: '', order_by: '', btns: [], ...members }));
