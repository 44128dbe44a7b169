/**
 * Holds notifications as plain rows grouped by user, with `Kind` limiting the second field to
 * three sorts. Within a user they are not in order of time: for 1001 the hours begin 5, 2, 7, 3,
 * so code that needs the order has to go by `hoursAgo`. A row without the last field has been
 * seen; 1001 has four unread of eight.
 */
type Kind = 'system' | 'community' | 'trade';

/** To whom, of what kind, how many hours ago, what it says, and whether it has been seen. */
export const notices: [uid: number, kind: Kind, hoursAgo: number, title: string, content: string, state?: 'unread'][] =
  [
    [1001, 'system', 5, '新版本 2.9.5 已发布', '阅读页支持调整字号，夜间模式的图片更柔和。', 'unread'],
    [1001, 'community', 2, '何知夏 回复了你的评论', '“修正值要和前两个月的一起看，单看一个月没有意义。”', 'unread'],
    [1001, 'community', 7, '南浦老徐 赞了你的帖子', '《第一次把计划写在下单之前》', 'unread'],
    [1001, 'trade', 3, '黄金触及你的提醒价', 'XAUUSD 现报 4,280.00，高于你设定的 4,280.00。', 'unread'],
    [1001, 'community', 30, '小满未满 关注了你', '去看看 TA 的主页吧。'],
    [1001, 'system', 52, '本周签到已满 4 天', '再签 3 天可以领取周奖励。'],
    [1001, 'trade', 78, '订阅的交易员有新动态', '陆一鸣 平掉了一笔 XAUUSD 买单，盈利 326.50。'],
    [1001, 'system', 260, '账号安全提醒', '你的账号在新设备上登录。如果不是你本人，请尽快修改密码。'],
    [1002, 'community', 1, '有 36 人赞了你的文章', '《降息之后谁在买长债？》', 'unread'],
    [1002, 'community', 4, '苏棠 Suki 在评论里提到了你', '“@何知夏 这张图能不能出个逐年的版本？”', 'unread'],
    [1002, 'system', 20, '专栏收入已到账', '上周的付费阅读收入 1,280.00 金币已存入钱包。', 'unread'],
    [1002, 'system', 170, '星级分析师资格已续期', '有效期一年，感谢你的每一篇认真。'],
    [1003, 'trade', 1, '有 3 位新的订阅者', '他们将按各自的比例跟随你的信号。', 'unread'],
    [1003, 'trade', 9, '保证金比例低于 300%', '实盘账户 8812640 的保证金比例为 286%，请留意风险。', 'unread'],
    [1003, 'community', 26, '你的帖子被选为精华', '《亏损单也发：十二月对账》'],
    [1004, 'system', 12, '机构认证资料审核通过', '主页已显示机构标识。', 'unread'],
    [1005, 'system', 1, '欢迎来到 Vantorelle', '先取一个昵称，再关注几位感兴趣的作者吧。', 'unread'],
  ];
