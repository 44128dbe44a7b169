/*
 * Describes the titles that users can hold: their names, how they look and how they are earned.
 * titles.ts looks them up by id to award them, to name them in records and to draw their pictures.
 * The ids are stored in `user_titles` and stand in the addresses of the pictures, so an id has to
 * keep its meaning. An id without an entry can't be awarded: `awardTitle` throws.
 */
import type { Sign } from '../../files/animations/title.ts';
import type { Message } from '../refusal.ts';

/** The groups of the achievement wall. */
export const titleGroups = {
  writing: ['创作', '創作', 'Writing'],
  trading: ['交易', '交易', 'Trading'],
  social_talent: ['社交达人', '社交達人', 'Social'],
} as const satisfies Record<string, Message>;

/**
 * The numbers in `how` are only text and have to agree with deed-table.ts: title 2 speaks of 20
 * posts, and there `publish` has `20: 2`. No deed there leads to title 5.
 */
interface Title {
  name: Message;
  sign: Sign;
  /**
   * Goes with `sign` to both `titlePicture` and `titleAnimation`, so the still and the moving form
   * share their look.
   */
  colours: readonly [light: string, deep: string];
  /**
   * Has to be a key of `titleGroups`; a misspelt group doesn't compile.
   */
  group: keyof typeof titleGroups;
  /** How one earns it. */
  how: Message;
}

/** By their ids. What is done how often for them stands in deeds.ts. */
export const titles: Readonly<Record<number, Title>> = {
  1: {
    name: ['初露锋芒', '初露鋒芒', 'First post'],
    sign: 'star',
    colours: ['#74a5ff', '#1b61e6'],
    group: 'writing',
    how: ['发布第一篇帖子', '發布第一篇貼文', 'Publish your first post'],
  },
  2: {
    name: ['笔耕不辍', '筆耕不輟', 'Prolific'],
    sign: 'pen',
    colours: ['#b9a2f2', '#5a4b96'],
    group: 'writing',
    how: ['发布 20 篇帖子', '發布 20 篇貼文', 'Publish 20 posts'],
  },
  3: {
    name: ['稳如磐石', '穩如磐石', 'Steady as a rock'],
    sign: 'shield',
    colours: ['#8fc1e6', '#1d5b8c'],
    group: 'trading',
    how: ['签到 30 天', '簽到 30 天', 'Check in on 30 days'],
  },
  4: {
    name: ['趋势猎手', '趨勢獵手', 'Trend hunter'],
    sign: 'candles',
    colours: ['#f2b98f', '#a5521c'],
    group: 'trading',
    how: ['绑定第一个交易账户', '綁定第一個交易帳戶', 'Link your first trading account'],
  },
  5: {
    name: ['大赛冠军', '大賽冠軍', 'Champion'],
    sign: 'cup',
    colours: ['#ff9a8f', '#c23b3b'],
    group: 'trading',
    how: ['赢得一场交易大赛', '贏得一場交易大賽', 'Win a trading contest'],
  },
  6: {
    name: ['解惑达人', '解惑達人', 'Problem solver'],
    sign: 'bulb',
    colours: ['#86d9b5', '#0b7a4e'],
    group: 'writing',
    how: ['在问答广场回答 3 个问题', '在問答廣場回答 3 個問題', 'Answer 3 questions'],
  },
  7: {
    name: ['广结良友', '廣結良友', 'Well connected'],
    sign: 'people',
    colours: ['#8fd3e6', '#17708a'],
    group: 'social_talent',
    how: ['关注 10 个人', '關注 10 個人', 'Follow 10 people'],
  },
  8: {
    name: ['妙语连珠', '妙語連珠', 'Quick wit'],
    sign: 'talk',
    colours: ['#f2d68f', '#9a7416'],
    group: 'social_talent',
    how: ['写下 20 条评论', '寫下 20 則評論', 'Write 20 comments'],
  },
  9: {
    name: ['成人之美', '成人之美', 'Kind heart'],
    sign: 'heart',
    colours: ['#f5a3bf', '#b53362'],
    group: 'social_talent',
    how: ['点 50 个赞', '按 50 個讚', 'Like 50 things'],
  },
  10: {
    name: ['乐于分享', '樂於分享', 'Glad to share'],
    sign: 'arrow',
    colours: ['#a3e08f', '#3a8a1f'],
    group: 'social_talent',
    how: ['分享 10 次', '分享 10 次', 'Share 10 things'],
  },
};
