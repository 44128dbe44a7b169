import { type SceneKind, sceneAddress } from '../../files/addresses.ts';

export interface Talk {
  /** A group's name; without it and without an institution two people talk. */
  group?: string;
  scene?: SceneKind;
  institution?: number;
  /** Members who have said nothing yet. */
  alsoIn?: number[];
  silentFor?: number[];
  /** Unread messages by user. */
  unread?: Record<number, number>;
  lines: [uid: number, minutesAgo: number, content: string, picture?: string][];
}

const [xiaoman, zhixia, yiming, lanshi] = [1001, 1002, 1003, 1004] as const;
const [laoxu, suki, ajie, weiman] = [1101, 1116, 1501, 1502] as const;

export const talks: Talk[] = [
  {
    group: '黄金日内交流圈',
    scene: 'chart',
    alsoIn: [1111, 1206, 1223, 1511, 1523, 1538, 1552],
    unread: { [xiaoman]: 3, [zhixia]: 12 },
    lines: [
      [laoxu, 214, '早。今晚非农，仓位都放轻一点。昨天没走的单子，止损先抬到成本。'],
      [laoxu, 213, '', sceneAddress('chart', 31)],
      [xiaoman, 208, '抬好了，4,251 进的，现在是保本单'],
      [suki, 196, '我昨天睡前平了一半，剩下的让它自己走'],
      [zhixia, 150, '提醒一下：今天公布的是上个月的数据，修正值比初值更值得看'],
      [yiming, 96, '上方 4,286 有挂单，先看看能不能站稳'],
      [ajie, 41, '@唐小满 你那张计划表能发群里吗'],
      [suki, 33, '同求！我还在用备忘录记'],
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
      [xiaoman, 2846, '明白了！谢谢老师'],
      [zhixia, 52, '今晚直播我会拿这个当例子，给你留了提问的位置，八点见'],
    ],
  },
  {
    institution: 1,
    unread: { [xiaoman]: 1 },
    lines: [
      [xiaoman, 1530, '你好，请问上周的大类资产周报在哪里下载？'],
      [lanshi, 1524, '你好，周报在主页的“文章”里，每周一上午更新，页尾有数据附件。'],
      [lanshi, 1440, '本周的周报已经发布，欢迎阅读。'],
    ],
  },
  {
    group: '周末读研报',
    scene: 'notes',
    alsoIn: [1102, 1105, 1112, 1537],
    silentFor: [xiaoman],
    unread: { [xiaoman]: 5 },
    lines: [
      [1102, 3300, '这周读光伏玻璃，三份报告放群文件了'],
      [1105, 3120, '第二份的产能数据和第三份对不上，差了将近两成'],
      [1537, 3060, '口径不同，一个算在建，一个只算点火的'],
      [1112, 2980, '所以先看附注'],
      [1102, 600, '下周读什么？报名的扣 1'],
      [1105, 590, '1'],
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
    silentFor: [yiming],
    unread: { [yiming]: 2 },
    lines: [
      [weiman, 400, '陆老师好，我跟了您的单子，想问下手数比例怎么设'],
      [weiman, 398, '我账户只有 2000 美元，怕跟不住'],
    ],
  },
  {
    unread: { [yiming]: 1 },
    lines: [
      [zhixia, 1300, '一鸣，下周想请你来直播间聊聊实盘的风控，有空吗'],
      [yiming, 1284, '周四晚上可以。需要准备什么？'],
      [zhixia, 1280, '带上你最难看的三个月的账单就行'],
      [yiming, 1279, '那很好找，哈哈'],
      [zhixia, 74, '海报做好了，你看看', sceneAddress('hall', 12)],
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
];
