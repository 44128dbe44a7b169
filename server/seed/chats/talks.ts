/*
 * Holds the sample conversations as data: who is in a talk, what was said how many minutes ago,
 * and who has yet to read it. `seedTalk` turns a `Talk` into a chat, its members and its messages,
 * and an `Extra` decides which columns a message fills. Lines refer to one another by position and
 * marks refer to members by user id, so an edit to the lines or members can upset `answers`,
 * `unread` and the marks.
 */
import { pictureAddress, type SceneKind, sceneAddress } from '../../files/addresses.ts';

/** What a line is besides its words. */
export interface Extra {
  /**
   * An address, stored as the message's image; the lines below that have one carry no words.
   */
  picture?: string;
  sticker?: string;
  /** A voice message of so many seconds. */
  voice?: number;
  /** Answers the line of this number; the first one is 0. */
  answers?: number;
  /** Recommends the sender's latest post. */
  recommends?: true;
  /**
   * The words written in the line are then not stored; they only show here what was said.
   */
  gone?: 'recalled' | 'removed';
  /** The house's own: "3" warns, "4" has the group's announcement, "6" tells of a new friendship. */
  notice?: '3' | '4' | '6';
}

/**
 * With `institution` it is a chat with that institution, with `group` a group, and no talk below
 * has both. A talk between two needs exactly two people among speakers and `alsoIn`, for the first
 * two become friends.
 */
export interface Talk {
  /** A group's name, and who made it; without them and without an institution two people talk. */
  group?: string;
  /**
   * Left out, the first speaker owns the group.
   */
  founder?: number;
  scene?: SceneKind;
  /**
   * Stored as the group's notice. The line with notice "4" repeats the text in its own words, so
   * change both together.
   */
  announces?: string;
  /** The first to speak is the customer. */
  institution?: number;
  /** Members who have said nothing yet. */
  alsoIn?: number[];
  /**
   * Members only: the mark is set on a member's existing row, and an id outside the talk changes
   * nothing.
   */
  silentFor?: number[];
  pinnedBy?: number[];
  /** Unread messages by user. */
  unread?: Record<number, number>;
  /**
   * Oldest first: ids are given in this order, the last line dates the whole talk, and `answers`
   * counts from the start. In the first group 12 means the line sent 41 minutes ago.
   */
  lines: [uid: number, minutesAgo: number, content: string, extra?: Extra][];
}

/**
 * The same ids stand in friends.ts, and the two have to agree.
 */
const [xiaoman, zhixia, yiming, service] = [1001, 1002, 1003, 1006] as const;
const [laoxu, suki, ajie, weiman] = [1101, 1116, 1501, 1502] as const;

/** Between the tags a mention has; a thin space follows it. */
const to = (name: string): string => `<span class="holdfocus at-span"> @${name} </span>\u2005`;

/**
 * The order of the talks does not matter, for they are planted by their last line: the one that
 * ended 19,990 minutes ago first, the gold group at 12 minutes last.
 */
export const talks: Talk[] = [
  {
    group: '黄金日内交流圈',
    founder: yiming,
    scene: 'gold',
    announces: '每天 8:30 发计划，盘中只聊关键位。不喊单，不晒账户余额。',
    alsoIn: [1111, 1206, 1223, 1511, 1523, 1538, 1552],
    pinnedBy: [xiaoman],
    unread: { [xiaoman]: 3, [zhixia]: 12 },
    lines: [
      [yiming, 4300, '每天 8:30 发计划，盘中只聊关键位。不喊单，不晒账户余额。', { notice: '4' }],
      [yiming, 1500, '昨天的对账单发在圈子里了，三胜两负，净赚一顿饭钱'],
      [suki, 1496, '这顿饭吃得踏实[28]'],
      [1523, 1490, '陆老师的单子我抄了一遍，发现自己连抄都抄错方向[5]'],
      [laoxu, 214, '这周有非农，仓位都放轻一点。没走的单子，止损先抬到成本。'],
      [laoxu, 213, '', { picture: sceneAddress('gold', 31) }],
      [xiaoman, 208, '抬好了，4,251 进的，现在是保本单', { answers: 4 }],
      [1206, 205, '我加仓了，再冲一把！', { gone: 'recalled' }],
      [suki, 196, '我昨天睡前平了一半，剩下的让它自己走'],
      [zhixia, 150, '', { voice: 12 }],
      [zhixia, 149, '提醒一下：今天公布的是上个月的数据，修正值比初值更值得看'],
      [yiming, 96, '上方 4,286 有挂单，先看看能不能站稳'],
      [ajie, 41, `${to('唐小满')}你那张计划表能发群里吗`],
      [suki, 33, '同求！我还在用备忘录记', { answers: 12 }],
      [laoxu, 12, '计划表我明天整理一份模板，大家别急着抄点位，先抄格式'],
    ],
  },
  {
    unread: { [xiaoman]: 1 },
    lines: [
      [xiaoman, 2900, '何老师，周三那篇讲就业修正的文章我读了两遍，有个地方没懂'],
      [zhixia, 2870, '哪里？我看看是不是写得太绕了'],
      [xiaoman, 2868, '就是为什么修正值有时候比当月的数还重要'],
      [zhixia, 2850, '因为初值只收到六七成的问卷。剩下的三成，往往来自变化最大的那些公司。'],
      [xiaoman, 2846, '明白了！谢谢老师[12]', { answers: 3 }],
      [zhixia, 2840, '这篇可以接着看', { recommends: true }],
      [xiaoman, 1460, '', { sticker: pictureAddress('animal/cat') }],
      [zhixia, 60, '', { voice: 7 }],
      [zhixia, 52, '下次直播我会拿这个当例子，给你留了提问的位置'],
    ],
  },
  {
    institution: 1,
    unread: { [xiaoman]: 1 },
    lines: [
      [xiaoman, 1530, '你好，请问上周的大类资产周报在哪里下载？'],
      [service, 1524, '你好，周报在主页的“文章”里，每周一上午更新，页尾有数据附件。'],
      [xiaoman, 1520, '', { picture: sceneAddress('board', 18) }],
      [xiaoman, 1519, '是这一份吗？'],
      [service, 1440, '是的。本周的周报也已经发布，欢迎阅读。'],
    ],
  },
  {
    group: '周末读研报',
    founder: 1102,
    scene: 'notes',
    alsoIn: [1105, 1112, 1537],
    silentFor: [xiaoman],
    unread: { [xiaoman]: 5 },
    lines: [
      [1102, 3300, '这周读光伏玻璃，三份报告放群文件了'],
      [1105, 3120, '第二份的产能数据和第三份对不上，差了将近两成'],
      [1537, 3060, '口径不同，一个算在建，一个只算点火的'],
      [1112, 2980, '所以先看附注'],
      [xiaoman, 2900, '附注第 12 条写了，点火的才算'],
      [1102, 600, '下周读什么？报名的扣 1'],
      [1105, 590, '1'],
    ],
  },
  {
    lines: [
      [suki, 1210, '复盘模板写好了，第二页是检查表'],
      [suki, 1209, '', { picture: sceneAddress('notes', 77, 'tall') }],
      [xiaoman, 1200, '太有用了，打印出来贴墙上[28]'],
      [suki, 1190, '加我微信，带你稳赚', { gone: 'removed' }],
      [suki, 1188, '刚才那条不是我发的，账号差点被盗，密码已经改了'],
      [suki, 1187, '', { notice: '3' }],
    ],
  },
  {
    lines: [
      [ajie, 8800, '小满，你用的哪家的交易日历？'],
      [xiaoman, 8790, '就社区自带的那个，能订阅提醒'],
      [ajie, 8780, '找到了，谢啦'],
    ],
  },
  {
    lines: [
      [xiaoman, 20_000, '', { notice: '6' }],
      [laoxu, 19_990, '欢迎，书房的门开着'],
    ],
  },
  {
    alsoIn: [yiming],
    silentFor: [yiming],
    unread: { [yiming]: 2 },
    lines: [
      [weiman, 400, '陆老师好，我跟了您的单子，想问下手数比例怎么设'],
      [weiman, 398, '我账户只有 2000 美元，怕跟不住'],
    ],
  },
  {
    unread: { [yiming]: 2 },
    lines: [
      [zhixia, 1300, '一鸣，下周想请你来直播间聊聊实盘的风控，有空吗'],
      [yiming, 1284, '周四晚上可以。需要准备什么？'],
      [zhixia, 1280, '带上你最难看的三个月的账单就行'],
      [yiming, 1279, '那很好找，哈哈'],
      [zhixia, 75, '', { picture: sceneAddress('hall', 12) }],
      [zhixia, 74, '海报做好了，你看看'],
    ],
  },
  {
    unread: { [zhixia]: 1 },
    lines: [
      [suki, 5100, '姐，年度复盘我写了四千字，会不会太长'],
      [zhixia, 5080, '不长。把前一千字删掉，从第一笔亏损写起。'],
      [suki, 180, '改完发出来了，真的好多了！'],
    ],
  },
  {
    institution: 1,
    alsoIn: [service],
    unread: { [service]: 2 },
    lines: [
      [1509, 95, '您好，开户需要准备哪些资料？'],
      [1509, 93, '身份证过期了，可以先用护照吗'],
    ],
  },
  {
    institution: 1,
    lines: [
      [1537, 2700, '研报里的信用利差是哪一天的数据？'],
      [service, 2690, '是上周五收盘后的数据，图下面有日期。'],
      [1537, 2688, '看到了，谢谢'],
    ],
  },
];
