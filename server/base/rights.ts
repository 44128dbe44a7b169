import type { UserInfo } from '../../contract/members/userinfo.ts';

/** User groups of people with a role: analysts, teachers, institutions and their people, the house. */
const withRole = new Set(['3', '4', '21', '22', '30', '31', '32', '33']);
const institutionGids = new Set(['30', '31', '32', '33']);

/** An account of an institution or of its people, by its user group. */
export const isInstitutionLogin = (gid: string): boolean => institutionGids.has(gid);

/** From which level on a certified creator sells articles, runs a fee-based circle, and answers paid questions. */
const creatorLevels = { article: 2, circle: 3, question: 4 };

export interface Entitled {
  gid: string;
  is_creator: string;
  creator_level: number;
}

/** What somebody may create that not everybody may. */
export function rightsOf({ gid, is_creator, creator_level }: Entitled): UserInfo['page_authority']['create'] {
  const hasReached = (level: number) => is_creator === '1' && creator_level >= level;
  const hasRole = withRole.has(gid);
  return {
    paid_reading: hasRole || hasReached(creatorLevels.article),
    paid_group: hasReached(creatorLevels.circle),
    create_public_qa: true,
    create_paid_qa: hasRole || hasReached(creatorLevels.question),
  };
}
