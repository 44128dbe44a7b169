/*
 * Holds the fixed texts of the contest document as partial results that can be merged: what
 * contests share, what a growing prize pool adds, the sign-up and the final. The functions fill in
 * the topics of a given contest, the constants are the same for all. The texts are written in
 * simplified Chinese and double as the phrases that words.ts translates, so a changed wording here
 * needs the same change there.
 */
import type { SpecialPrize, TradeMatchResult } from '../../../contract/cms/contest-document.ts';
import type { ContestRow } from '../../base/contests/entries.ts';
import { sideTopics } from '../../base/contests/guesses.ts';
import { coinsOf } from './awards.ts';

/**
 * Takes the bare name of a file, without folder or extension.
 */
const picture = (name: string): string => `assets/images/contest/${name}.svg`;
/**
 * Wraps each line in an object of its own, in the order given, which is the order of the places.
 */
const award = (...lines: string[]) => lines.map((line) => ({ award: line }));
/**
 * Both ends count: rest(4, 10, …) gives 7 copies and rest(11, 30, …) gives 20, which with the
 * three single prizes makes 30 places.
 */
const rest = (from: number, until: number, text: string) => Array.from({ length: until - from + 1 }, () => text);

/** By place: what the whole contest pays, and what a week does. */
export const awards = {
  final: award('8000 美元', '5000 美元', '3000 美元', ...rest(4, 10, '1000 美元'), ...rest(11, 30, '200 美元')),
  week: award(...Array.from({ length: 10 }, (_, place) => `${coinsOf('week1', place)} 金币`)),
};

/**
 * Titles, prizes and subtitles are looked up as phrases in words.ts, so they have to agree with it
 * to the character.
 */
export const specialPrizes: readonly SpecialPrize[] = [
  { title: '稳健奖', prize: '2000 美元', subtitle: '收益为正的选手里，最大回撤最小的一位', end_title: '最稳的手' },
  { title: '勤奋奖', prize: '1000 美元', subtitle: '比赛期间平仓单数最多的一位', end_title: '最勤的人' },
  { title: '神射手奖', prize: '1000 美元', subtitle: '至少十笔订单里，胜率最高的一位', end_title: '最准的眼' },
];

/** What all contests say. */
export const common: TradeMatchResult = {
  awards_tips: '<p>奖金在比赛结束后 <strong>十个工作日</strong>内发放到参赛账户。</p>',
  award_groups: [
    {
      title_img: picture('trophy'),
      title: '总排名奖励',
      awards_summary: award(
        '第 1 名：8000 美元',
        '第 2 名：5000 美元',
        '第 3 名：3000 美元',
        '第 4 至 10 名：各 1000 美元',
        '第 11 至 30 名：各 200 美元',
      ),
    },
  ],
  award_rules: `<p>1. 奖金按结束时的综合得分发放，得分相同的，先报名者在前。</p>
    <p>2. 特别大奖可以与排名奖励同时获得。</p>
    <p>3. 违反比赛规则的选手取消全部奖励，名次由后面的选手依次递补。</p>`,
};

/** What prizes that grow add. */
export const withPool: TradeMatchResult = {
  awards: '奖励',
  prize_groups: [
    {
      title_img: picture('gift'),
      title: '奖池解锁',
      prize: award('满 300 人报名：39000 美元', '满 1000 人报名：52000 美元', '满 2000 人报名：65000 美元'),
    },
  ],
  special_prize_title_img: picture('star'),
};

/** Whoever writes with the topic of the sign-up takes part. */
export const signUp = (topic: string): TradeMatchResult =>
  topic
    ? {
        applyTips: '带上报名话题发一条帖子，就算报名成功。绑定的第一个交易账户会自动参赛。',
        applyTopic: `#${topic}#`,
        applyContent: '我报名！',
      }
    : {};

/** The weeks and the side activities of a final. */
export function ofFinal(contest: ContestRow): TradeMatchResult {
  // The topics go out between two # signs, the form in which the test of the words recognizes and
  // skips them. The fixed texts are spread last and would win if they ever shared a key with the
  // lines above them.
  const { wish, trade, chat, guess } = sideTopics(contest);
  return {
    finalTopic: `#${contest.topic}#`,
    wishTopic: `#${wish}#`,
    tradeTopic: `#${trade}#`,
    chatTopic: `#${chat}#`,
    guessTopic: `#${guess}#`,
    guessContent: '第一名：\n第二名：\n第三名：',
    ...finalTexts,
  };
}

/**
 * This constant stands below the function that uses it, which works because ofFinal reads it only
 * when called, after the module has loaded.
 */
const finalTexts: TradeMatchResult = {
  final_wish_text1: '给喜欢的选手，也给自己许一个愿',
  final_wish_text2: '40 位许愿的朋友每人得 50 金币',
  final_wish_text3: '比赛结束当天抽出',
  weekly_tips: '每周成绩从周初的净值算起，本周看点：',
  weekly_prize: '前两周每周前三名分别奖励 500、300 和 200 金币，第 4 至 10 名各 50 金币',
  guess_tip_1: '写下你心里的前三名，名次对上才算猜中。',
  guess_tip_2: '每人一次机会，以第一条为准。',
  interactive_tip1: '最佳互动奖',
  interactive_tip2: '在总决赛话题里发帖和大家聊，点赞和回复最多的三位获奖。',
  interactive_tip3: '每位奖励 200 金币',
  comment1: '名次会变，留下来的是每一笔单子背后的理由。谢谢每一位把账户公开给大家看的人。',
};
