import type { VoteOption } from '../../../../../contract/community/article';
import { lookedAt } from '../../../utils/looked-at';

/** A vote as posts and topics carry it. */
export interface Vote {
  options: readonly VoteOption[];
  /** The viewer's option; "" and "0" mean none. */
  voted?: string;
  /** Unix seconds; nothing when no end is set. */
  endtime?: number;
}

/** Labels of the options of a list, in order. */
export const optionindex = 'ABCDEFGHIJKLMNOPQ';

const totalOf = ({ options }: Vote) => options.reduce((total, { value }) => total + Number(value), 0);

export const isDuel = ({ options }: Vote): boolean => options.length === 2;

/** How much of its bar an option fills. In a list every option with votes gets at least a tenth. */
export function rate(vote: Vote, value: string): number | '0.0' {
  const total = totalOf(vote);
  if (isDuel(vote)) return total ? Math.round((Number(value) / total) * 100) : 50;
  if (!total) return '0.0';
  return Number(value) ? Math.round((Number(value) / total) * 90 + 10) : 0;
}

/** The printed figure. */
export function share(vote: Vote, value: string): number {
  const total = totalOf(vote);
  if (!total) return isDuel(vote) ? 50 : 0;
  return Math.round((Number(value) / total) * 100);
}

const isVoteExpired = ({ endtime }: Vote): boolean => (lookedAt(), !endtime || endtime < Date.now() / 1000);

/** Who has voted sees how it stands, and after its end everybody does. */
export const isVoteResult = (vote: Vote): boolean =>
  (!!vote.endtime && isVoteExpired(vote)) || (!!vote.voted && vote.voted !== '0');
