import { portraitAddress, sceneAddress } from '../addresses.ts';

/** Records as other areas hand them to the posters and cards: with long titles, missing values and all. */
const samples = {
  flash: {
    NEWSTYPE: '1',
    PUBLISHTIME: '2027-01-01 09:20:15',
    NEWS_TITLE:
      '央行开展 2,180 亿元 7 天期逆回购操作，利率维持 1.40% 不变；今日有 1,260 亿元逆回购到期，实现净投放 920 亿元。市场人士认为，跨年资金面整体平稳，节后流动性缺口有限。',
    NEWS_ANAL: '',
    IMPT_LEVEL: '2',
  },
  figures: {
    NEWSTYPE: '118',
    PUBLISHTIME: '2027-01-01 21:30:00',
    NEWS_TITLE: '美国 12 月季调后非农就业人口变化（万人）',
    NEWS_ANAL: '黄金 白银|美元|利多',
    IMPT_LEVEL: '3',
    PREV_VAL: '22.7',
    FOCST_VAL: '16.0',
    CURR_VAL: '-',
  },
  calendar: {
    PUBLISH_TIME: '2027-01-05 17:00:00',
    IDX_PERIOD: '12月',
    IDX_DESC_CN: '欧元区调和 CPI 年率初值',
    Res: '欧元|黄金|利多欧元',
    IDX_RELEVANCE: '2',
    PREVIOUS_PRICE: '2.1%',
    SURVEY_PRICE: '2.0%',
    ACTUAL_PRICE: '',
  },
  event: { EVENT_TIME: '2027-01-06 03:00:00', EVENT_DESC: '美联储公布 12 月货币政策会议纪要', IMPORTANCE: '3' },
  course: { id: '12', title: '从零读懂美联储：利率、缩表与点阵图', create_time: '1798682400' },
  group: {
    id: '3',
    name: '黄金日内交流圈',
    description: '只聊黄金，只聊当天。进场写理由，离场写结果，亏了也写。',
    cover: sceneAddress('chart', 5, 'square'),
    join_number: '286',
    add_article_times: '12046',
    create_time: '1745000000',
  },
  members: [
    { uid: '1003', nickname: '陆一鸣', mzqheadimg: portraitAddress('man', 11) },
    { uid: '1002', nickname: '何知夏', mzqheadimg: portraitAddress('woman', 4) },
    { uid: '1001', nickname: '唐小满', mzqheadimg: '0' },
  ],
  /** The viewer's figures in the group above. */
  card: { date_num: '128', article_num: '46', zan_num: '-' },
  friend: { friend_uid: '1003', nickname: '陆一鸣' },
  invitation: {
    code: 'VT8K2M',
    title: '新春邀请季',
    remain: '5',
    end_time: '1801411200',
    invite_award: '双方各得 200 积分',
    activity_status: '2',
    type: '2',
  },
  activity: {
    title: '实盘大赛第六季：报名通道开启',
    shareContent: '真实账户，公开持仓。四周时间，看谁的回撤更小。',
    share_image: sceneAddress('board', 3, 'wide'),
  },
};

/** Whoever is invited comes to the server that invited him. */
export const samplesOf = (server: string) => ({
  ...samples,
  invitation: { ...samples.invitation, share_url: `${server}/#/tabs/home?code=${samples.invitation.code}` },
});
