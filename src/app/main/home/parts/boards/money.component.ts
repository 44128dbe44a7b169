/*
 * Provides sample rankings, two chart lines and one working rule for copied trades. The ranking
 * and the lines are fixed, while the rule reacts: it starts from a category with no saved
 * settings, and each change replaces it in a signal. Two methods change it, one for edits of its
 * values and one for the comparison.
 */
import { Component, signal } from '@angular/core';
import type { LeaderboardRow } from '../../../../../../contract/cms/plan_join';
import type { FollowCategory } from '../../../../../../contract/trade/follow_category';
import type { FollowOperator } from '../../../../../../contract/trade/follow_order';
import type { ChartLine } from '../../../../components/charts/chart.component';
import { TrendComponent } from '../../../../components/charts/trend.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { RankRowComponent } from '../../../../components/contest/rank-row.component';
import { VersusComponent } from '../../../../components/contest/versus.component';
import { RulesItemComponent } from '../../../../components/trade-rules/rules-item.component';
import { changedRule, type RuleChange, ruleRow } from '../../../../components/trade-rules/subscription';
import { face } from '../pictures';

/**
 * Turns five strings into a full leaderboard row. The portrait is just a name, which `face` makes
 * into an address; the time and the trading account stay blank.
 */
const ranked = (uid: string, nickname: string, portrait: string, place: string, score: string): LeaderboardRow => ({
  ...{ uid, nickname, mzqheadimg: face(portrait), end_rank: place, orderby_value: score },
  ...{ orderby_time: '', trade_account: '' },
});
/**
 * The operations are a JSON string, not an array, and the two options set the ends of the range:
 * 0.01 as the minimum and 5 as the maximum.
 */
const lots: FollowCategory = {
  code: 'UFL',
  name: '手数',
  show_type: 'SCP',
  data_source: '',
  operations: '["lt","gt"]',
  options: [
    { id: '1', option_name: '', option_value: 0.01, type: 'MIN' },
    { id: '2', option_name: '', option_value: 5, type: 'MAX' },
  ],
};

/** Rankings, reviews, figures over time, tasks and the rules of copied trades. */
@Component({
  selector: 'app-money-board',
  imports: [IconDirective, RankRowComponent, RulesItemComponent, TrendComponent, VersusComponent],
  templateUrl: './money.component.html',
})
export class MoneyBoardComponent {
  /**
   * Places and scores are strings ready to show, so a score brings its own percent sign or none:
   * '53.38%' next to '62.40'. The negative score shows a loss.
   */
  protected readonly ranking = [
    { row: ranked('1', '陆一鸣', 'people-lu', '1', '53.38%'), below: '386 人订阅' },
    { row: ranked('2', '在波动里慢慢变富的阿杰同学', 'people-jie', '4', '-3.20%'), below: '12 人订阅' },
    { row: ranked('3', '唐小满', 'people-tang', '18', '62.40'), below: '还差 0.6 分到 17' },
  ];
  /**
   * Both lines have seven values, so their points pair up. The colours are names of CSS variables.
   */
  protected readonly lines: readonly ChartLine[] = [
    { label: '阅读', colour: '--vt-series-1', values: [830, 1010, 940, 1280, 1160, 1400, 1270] },
    { label: '点赞', colour: '--vt-series-2', values: [240, 290, 270, 410, 360, 430, 420] },
  ];
  /**
   * The empty list stands for no saved rules, so the row is built from the category alone.
   */
  protected readonly rule = signal(ruleRow(lots, []));

  protected change(change: RuleChange): void {
    // `changedRule` works out the next rule from the present one, and the signal takes what it
    // returns.
    this.rule.update((rule) => changedRule(rule, change));
  }

  protected compare(operate: FollowOperator): void {
    // Makes a new object instead of writing into the old one, since a signal given the same
    // reference tells nobody. Apart from `operate`, the fields are carried over.
    this.rule.update((rule) => ({ ...rule, operate }));
  }
}
