/*
 * Holds the tasks and what they pay, as data that `did` in deeds.ts reads: it stores a deed,
 * counts it for the day and in all, and compares the counts with `daily` and the keys of `titles`.
 * The name of an entry is data too. It is stored with the deed and is the default reason of a
 * gain, by which `gainWords` finds its words here. After a renaming the counts would start from
 * nothing, and gains stored under the old name would read as "Other".
 */
import type { Message } from '../refusal.ts';

/**
 * Both counts have to be hit exactly. `read` with `daily: 3` pays its 10 points on the third post
 * of a day, and nothing on the first two or the fourth. `titles: { 30: 3 }` gives title 3 at the
 * 30th sign-in; somebody who already stands at 31 when such an entry is added doesn't get it.
 */
interface Deed {
  /** The client's number of the task: by it the client knows where one does it. */
  task?: number;
  name: Message;
  description: Message;
  icon: string;
  /**
   * Paid once, when the task is filled, not for each time. On Sundays `rewardOf` puts 50 points
   * and 50 experience in place of the 10 and 10 of `sign_in`.
   */
  points: number;
  /**
   * The amount before a boost card, by which `awardExperience` multiplies it.
   */
  experience: number;
  /** So often a day brings the reward; without it the first time does, and no other. */
  daily?: number;
  /** Titles, by how often somebody has done it in all. */
  titles?: Readonly<Record<number, number>>;
}

/** What each deed brings. Whoever stores one calls `did`. */
export const deeds = {
  sign_in: {
    task: 28,
    name: ['每日签到', '每日簽到', 'Check in'],
    description: ['周日签到，奖励更多', '週日簽到，獎勵更多', 'More on Sundays'],
    icon: 'calendar',
    points: 10,
    experience: 10,
    daily: 1,
    titles: { 30: 3 },
  },
  read: {
    task: 71,
    name: ['读三篇帖子', '讀三篇貼文', 'Read three posts'],
    description: ['打开正文才算', '打開正文才算', "Open them: scrolling past doesn't count"],
    icon: 'doc',
    points: 10,
    experience: 15,
    daily: 3,
  },
  comment: {
    task: 74,
    name: ['写一条评论', '寫一則評論', 'Write a comment'],
    description: ['说说你的看法', '說說你的看法', 'Say what you think'],
    icon: 'talk',
    points: 15,
    experience: 20,
    daily: 1,
    titles: { 20: 8 },
  },
  like: {
    task: 73,
    name: ['点一个赞', '按一個讚', 'Like something'],
    description: ['给写得好的人', '給寫得好的人', 'Thank somebody who writes well'],
    icon: 'heart',
    points: 5,
    experience: 5,
    daily: 1,
    titles: { 50: 9 },
  },
  share: {
    task: 75,
    name: ['分享一次', '分享一次', 'Share something'],
    description: ['让朋友也看到', '讓朋友也看到', 'Let your friends see it'],
    icon: 'forward',
    points: 10,
    experience: 10,
    daily: 1,
    titles: { 10: 10 },
  },
  follow: {
    task: 76,
    name: ['关注一个人', '關注一個人', 'Follow somebody'],
    description: ['看看推荐的交易者', '看看推薦的交易者', 'See who we recommend'],
    icon: 'invite',
    points: 5,
    experience: 10,
    daily: 1,
    titles: { 10: 7 },
  },
  collect: {
    task: 77,
    name: ['收藏一篇帖子', '收藏一篇貼文', 'Save a post'],
    description: ['留着以后再读', '留著以後再讀', 'To read it again later'],
    icon: 'star',
    points: 5,
    experience: 5,
    daily: 1,
  },
  publish: {
    task: 72,
    name: ['发一篇帖子', '發一篇貼文', 'Publish a post'],
    description: ['短帖和专栏都算', '短貼文和專欄都算', 'Short or long'],
    icon: 'pen',
    points: 20,
    experience: 50,
    daily: 1,
    titles: { 1: 1, 20: 2 },
  },
  avatar: {
    task: 22,
    name: ['换上自己的头像', '換上自己的頭像', 'Choose a photo'],
    description: ['让人一眼认出你', '讓人一眼認出你', 'So people recognize you'],
    icon: 'person',
    points: 50,
    experience: 50,
  },
  nickname: {
    task: 23,
    name: ['起一个昵称', '取一個暱稱', 'Choose a nickname'],
    description: ['三到八个字', '三到八個字', 'Three to eight characters'],
    icon: 'pen',
    points: 50,
    experience: 50,
  },
  mood: {
    task: 93,
    name: ['写一句签名', '寫一句簽名', 'Write a bio'],
    description: ['说说你怎么看市场', '說說你怎麼看市場', 'How you look at the market'],
    icon: 'talk',
    points: 30,
    experience: 30,
  },
  country: {
    task: 95,
    name: ['选择国家或地区', '選擇國家或地區', 'Say where you are from'],
    description: ['在个人资料里', '在個人資料裡', 'In your profile'],
    icon: 'place',
    points: 30,
    experience: 30,
  },
  account: {
    task: 94,
    name: ['绑定一个交易账户', '綁定一個交易帳戶', 'Link a trading account'],
    description: ['晒单和跟单都要用到', '曬單和跟單都要用到', 'To show your trades and copy others'],
    icon: 'trend',
    points: 200,
    experience: 300,
    titles: { 1: 4 },
  },
  picture: {
    task: 96,
    name: ['发一篇带图的帖子', '發一篇帶圖的貼文', 'Publish a post with a picture'],
    description: ['一张图胜过很多话', '一張圖勝過很多話', 'A picture says it faster'],
    icon: 'image',
    points: 50,
    experience: 50,
  },
  topic: {
    task: 97,
    name: ['发一篇带话题的帖子', '發一篇帶話題的貼文', 'Publish a post with a topic'],
    description: ['让更多人看到', '讓更多人看到', 'So that more people see it'],
    icon: 'topic',
    points: 50,
    experience: 50,
  },
  answer: {
    name: ['回答问题', '回答問題', 'Answer a question'],
    description: ['在问答广场', '在問答廣場', 'In Q&A'],
    icon: 'talk',
    points: 20,
    experience: 30,
    daily: 1,
    titles: { 3: 6 },
  },
} as const satisfies Record<string, Deed>;

/**
 * `as const satisfies` keeps the keys literal, so a name that isn't in the table doesn't compile.
 */
export type DeedName = keyof typeof deeds;
/**
 * Widens an entry to `Deed`, so that `daily` and `titles` can be read even where the entry leaves
 * them out.
 */
export const deedNamed = (name: DeedName): Deed => deeds[name];
