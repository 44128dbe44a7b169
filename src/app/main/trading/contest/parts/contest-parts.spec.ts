import type { ProposalDetails } from '../../../../../../contract/cms/proposal';
import { leftOf } from './contest-steps.component';
import { divideIntegerEqually, poolGrade, setFloatIconPostion } from './pool-progress';
import { signUpState } from './sign-up-state';

it.each([
  [0, 0, 0],
  [299, 0, 1],
  [300, 1, 0],
  [999, 1, 1],
  [1000, 2, 0],
  [1500, 2, 0.5],
  [2000, 3, 1],
  [9000, 3, 1],
])('%s sign-ups are grade %s and %s of the next', (joined, grade, progress) => {
  expect(poolGrade(joined)).toEqual({ grade, progress });
  expect(setFloatIconPostion(grade, progress)).toBeCloseTo(Math.min(1, (grade + progress) / 3));
});

it.each([
  [12, [4, 4, 4]],
  [11, [4, 4, 3]],
  [2, [1, 1, 0]],
])('%s wishes go to the tracks as %j', (count, parts) => {
  expect(divideIntegerEqually(count, 3)).toEqual(parts);
});

it.each([
  [90, 2, 'minutesLeft'],
  [20, 1, 'minutesLeft'],
  [3 * 3600, 3, 'hoursLeft'],
  [86_400, 1, 'daysLeft'],
  [0, undefined, undefined],
])('what ends in %s seconds ends in %s %s', (seconds, count, unit) => {
  expect(leftOf(seconds * 1000)).toEqual(unit && { count, label: `tradeMatch.step.${unit}` });
});

const plan = { join_btime: '100', join_etime: '200', btime: '300', etime: '400', join_status: '' } as ProposalDetails;
it.each([
  [100, '', '0', 'notYet', undefined],
  [101, '', '0', 'signUp', 'signUp'],
  [200, '', '0', 'closed', undefined],
  [150, '1', '0', 'needsAccount', 'bind'],
  [301, '1', '0', 'needsAccount', 'bind'],
  [150, '1', '1', 'signedUp', undefined],
  // Until the first count.
  [301, '1', '1', 'inContest', 'record'],
  [301, '2', '1', 'inContest', 'record'],
  [301, '4', '1', 'out', undefined],
  [400, '2', '1', 'results', 'results'],
] as const)(
  'at %s with the status "%s" and %s accounts one reads %s',
  (now, join_status, has_account, label, action) => {
    const state = signUpState({ ...plan, join_status, has_account }, now * 1000);
    expect([state.label, state.action]).toEqual([`tradeMatch.button.${label}`, action]);
  },
);
