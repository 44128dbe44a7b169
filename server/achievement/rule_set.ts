import type { ruleSet, RuleSetTask } from '../../contract/achievement/rule_set.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { type Message, textIn } from '../base/refusal.ts';
import { type DeedName, deedNamed, deeds } from '../base/rewards/deed-table.ts';
import { rewardOf, timesToday } from '../base/rewards/deeds.ts';

const prizeNames: Record<'points' | 'experience', Message> = {
  points: ['积分', '積分', 'Points'],
  experience: ['经验', '經驗', 'Experience'],
};

/** Tasks of every day, or those that are done once. */
function tasksOf(call: Call, isDaily: boolean): RuleSetTask[] {
  return (Object.keys(deeds) as DeedName[]).flatMap((deed) => {
    const { task, daily, name, description, icon } = deedNamed(deed);
    if (!task || !!daily !== isDaily) return [];
    const done = daily ? timesToday(call, deed) : timesEver(call, deed);
    const needed = daily ?? 1;
    const { points, experience } = rewardOf(call, deed);
    const textOf = (texts: Message) => textIn(call.language, texts);
    return {
      id: task,
      name: textOf(name),
      description: needed > 1 ? `${textOf(description)} (${Math.min(done, needed)}/${needed})` : textOf(description),
      done: Number(done >= needed),
      icon_code: icon,
      prizes: [
        { name: textOf(prizeNames.points), prize_total: points },
        { name: textOf(prizeNames.experience), prize_total: experience },
      ],
    };
  });
}

const timesEver = ({ db, viewer = 0 }: Call, deed: DeedName) =>
  db.count('SELECT COUNT(*) FROM deeds WHERE uid = ? AND deed = ?', viewer, deed);

export const ruleSetHandlers: HandlersOf<typeof ruleSet> = {
  'achievement/rule_set/daily_task': (_body, call) => tasksOf(call, true),
  'achievement/rule_set/achievement_task': (_body, call) => tasksOf(call, false),
};
