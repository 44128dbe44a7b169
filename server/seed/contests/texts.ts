/*
 * Writes the HTML that introduces a contest and lists its rules, with one wording for article
 * contests and another for the rest.
 */
import type { ContestKind } from '../../base/contests/entries.ts';

/**
 * Lines go in as markup, which lets a title stand in bold.
 */
const paragraphs = (...lines: string[]): string => lines.map((line) => `<p>${line}</p>`).join('');
/**
 * The numbers are written into the paragraphs, from 1, so moving a rule renumbers the others.
 */
const list = (...lines: string[]): string => paragraphs(...lines.map((line, index) => `${index + 1}. ${line}`));

/** What the page of an activity tells of it. */
export const info = (kind: ContestKind, title: string): string =>
  kind === 'articles'
    ? paragraphs(
        '写下你第一次止损：当时的仓位、那一刻在想什么，以及后来怎么看。',
        '不比文笔，也不比亏了多少。读者最想知道的是：你是怎么按下那个按钮的。',
        '编辑部每周挑三篇放上社区首页，活动结束后选出十篇，每篇奖励 200 金币。',
      )
    : paragraphs(
        `<strong>${title}</strong>是真实账户之间的比赛。每位选手用一个账户参加，比赛期间平仓的每一笔订单都会计入成绩，并且对所有人公开。`,
        '排名每分钟更新一次。点开任何一位选手，都能看到他的收益率、胜率、最大回撤和每天的净值。',
        '没有交易账户也可以先报名，绑定的第一个账户会自动参赛。',
      );

/**
 * A kind other than `articles` gets the trading rules.
 */
export const rules = (kind: ContestKind): string =>
  kind === 'articles'
    ? list(
        '文章须为原创，不少于 300 字，标题自拟。',
        '每人最多投稿三篇，发布时选择参加本活动即可。',
        '截图请遮住账户号码；涉及他人的部分，请先征得同意。',
        '含有荐股、收费喊单或联系方式的文章不参加评选。',
      )
    : list(
        '每人限用一个账户参赛，报名后不能更换。',
        '综合得分满分 100：收益率占 60 分，胜率和最大回撤各占 20 分。没有平仓的选手得 0 分。',
        '只计算比赛期间平仓的订单，不含隔夜利息和佣金。',
        '删除参赛账户视为退赛；净值归零的账户自动出局。',
        '禁止多账户对冲、代客操盘和利用报价错误交易，一经发现取消资格。',
      );
