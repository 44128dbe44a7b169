import type { ProposalDetails } from '../../../../../../contract/cms/proposal';

export interface SignUpState {
  label: string;
  /** Nothing: the button only says how things stand. */
  action?: 'signUp' | 'record' | 'bind' | 'results';
  /** The contest has ended. */
  isOver: boolean;
}

const milliseconds = (seconds: string) => Number(seconds) * 1000;

/** A moment inside a window; one that isn't known is never open. */
export const isWithin = (from: string, until: string, now: number): boolean =>
  !!from && !!until && milliseconds(from) < now && now < milliseconds(until);

/** What a contest is for the reader now: to sign up for, to wait for, to follow. */
export function signUpState(plan: ProposalDetails, now: number): SignUpState {
  const { join_status, has_account, join_btime, join_etime, btime, etime } = plan;
  if (now >= milliseconds(etime)) return { label: 'tradeMatch.button.results', action: 'results', isOver: true };
  const running = (label: string, action?: SignUpState['action']): SignUpState => ({
    label,
    ...(action && { action }),
    isOver: false,
  });
  if (['3', '4', '5'].includes(join_status)) return running('tradeMatch.button.out');
  if (join_status && has_account === '0') return running('tradeMatch.button.needsAccount', 'bind');
  if (join_status === '2' || (join_status && isWithin(btime, etime, now)))
    return running('tradeMatch.button.inContest', 'record');
  if (join_status) return running('tradeMatch.button.signedUp');
  if (isWithin(join_btime, join_etime, now)) return running('tradeMatch.button.signUp', 'signUp');
  return running(now <= milliseconds(join_btime) ? 'tradeMatch.button.notYet' : 'tradeMatch.button.closed');
}
