import type { UserInfo } from '../../contract/members/userinfo.ts';

/** User groups of people with a role: analysts, teachers, institutions and their people, the house. */
const withRole = new Set(['3', '4', '21', '22', '30', '31', '32']);

/** What somebody may create that not everybody may. */
export const rightsOf = ({ gid }: { gid: string }): UserInfo['page_authority']['create'] => ({
  paid_reading: withRole.has(gid),
  create_public_qa: true,
  create_paid_qa: withRole.has(gid),
});
