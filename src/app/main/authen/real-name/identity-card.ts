import type { CertificationState } from '../../../../../contract/members/creator_auth';

const none = { submit: false, continue: false, reply: false };

/** What one can do with a card, by what became of it. Until its record is there, nothing. */
export function actionsFor(
  identity_status: CertificationState | undefined,
  status_time: string | undefined,
): typeof none {
  if (status_time === undefined || !identity_status || identity_status === '1') return none;
  if (identity_status !== '0' || status_time === '1') return { ...none, submit: true };
  return status_time === '0' ? { submit: false, continue: true, reply: true } : none;
}

/** A card's number with only its first three and last four characters. */
export const setLimt = (number: string | undefined): string =>
  [...(number ?? '')].map((sign, index, all) => (index < 3 || index + 4 >= all.length ? sign : '*')).join('');
