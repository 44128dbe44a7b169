import type { UserInfo } from '../../../../contract/members/userinfo';
import type { IconName } from '../common/icon/icons';

export interface PrivilegeItem {
  icon: IconName;
  /** Key of its name. */
  privilege: string;
  hasOpen: boolean;
  /** The creator level that opens it; the server's `rightsOf` has the same. */
  level: number;
}

/** What creators may do, and whether this one may. */
export function privilegesOf(user: Pick<UserInfo, 'page_authority'> | null | undefined): PrivilegeItem[] {
  const { create_public_qa, paid_reading, paid_group, create_paid_qa } = user?.page_authority.create ?? {};
  return [
    { icon: 'help', privilege: 'authen.privilege.publicQa', hasOpen: !!create_public_qa, level: 1 },
    { icon: 'doc', privilege: 'authen.privilege.paidArticle', hasOpen: !!paid_reading, level: 2 },
    { icon: 'people', privilege: 'authen.privilege.paidCircle', hasOpen: !!paid_group, level: 3 },
    { icon: 'talk', privilege: 'authen.privilege.paidQa', hasOpen: !!create_paid_qa, level: 4 },
  ];
}

/** From 0 to 1. */
export function openShare(privileges: readonly PrivilegeItem[]): number {
  return privileges.filter(({ hasOpen }) => hasOpen).length / privileges.length;
}
