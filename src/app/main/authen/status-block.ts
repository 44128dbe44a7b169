import type { CertificationState, CertificationStatus } from '../../../../contract/members/creator_auth';
import { isInstitutionLogin } from '../../utils/institution-login';

export type Look = 'locked' | 'apply' | 'review' | 'certified' | 'goOn';

export interface StatusBlock {
  look: Look;
  /** Key. */
  label: string;
}

type Field = keyof CertificationStatus;

const locked: StatusBlock = { look: 'locked', label: 'authen.state.locked' };
const identityFirst: StatusBlock = { look: 'locked', label: 'authen.state.identityFirst' };
const again: StatusBlock = { look: 'apply', label: 'authen.state.again' };
const usual: Record<CertificationState, StatusBlock> = {
  null: { look: 'apply', label: 'authen.state.apply' },
  '0': { look: 'review', label: 'authen.state.underReview' },
  '1': { look: 'certified', label: 'authen.state.certified' },
  '2': again,
  '3': again,
};
/** Here something is left to do: show one's face, choose the qualification that others see. */
const toGoOn: Partial<Record<Field, Partial<typeof usual>>> = {
  identity_status: { '0': { look: 'goOn', label: 'authen.state.goOn' } },
  qualification_status: { '1': { look: 'goOn', label: 'authen.state.show' } },
};

/** "1" for accounts of institutions and of their people. */
const typeLoginOf = (gid: string | undefined): '0' | '1' => (isInstitutionLogin(gid) ? '1' : '0');

function lockOf(field: Field, status: CertificationStatus, gid: string | undefined): StatusBlock | undefined {
  if (field === 'identity_status') return gid === '30' ? locked : undefined;
  if (field === 'institution_status') return typeLoginOf(gid) === '1' ? undefined : locked;
  if (typeLoginOf(gid) !== '0') return locked;
  return field === 'creator_status' && status.identity_status !== '1' ? identityFirst : undefined;
}

/** What stands at the end of a certification's row; nothing for a state that nobody knows. */
export function blockOf(field: Field, status: CertificationStatus, gid: string | undefined): StatusBlock | undefined {
  const lock = lockOf(field, status, gid);
  if (lock) return lock;
  const state = status[field];
  return toGoOn[field]?.[state] ?? (Object.hasOwn(usual, state) ? usual[state] : undefined);
}
