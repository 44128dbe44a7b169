import { operation } from '../define.ts';

export interface Prize {
  name: string;
  prize_total: number;
}

/** Something to do, and what it brings. */
export interface RuleSetTask {
  /** By it the client knows where one does it. */
  id: number;
  name: string;
  description: string;
  /** 1 done, 0 not yet. */
  done: number;
  /** A name of the client's icons. */
  icon_code: string;
  prizes: Prize[];
}

export const ruleSet = {
  'achievement/rule_set/daily_task': operation<RuleSetTask[]>()({}),
  'achievement/rule_set/achievement_task': operation<RuleSetTask[]>()({}),
};
