import type { UserInfo } from '../../contract/members/userinfo.ts';

/** User groups of people with a role: analysts, teachers, institutions and their people, the house. */
const withRole = new Set(['3', '4', '21', '22', '30', '31', '32']);
const institutionGids = new Set(['30', '31', '32', '33']);

/** An account of an institution or of its people, by its user group. */
export const isInstitutionLogin = (gid: string): boolean => institutionGids.has(gid);

/** From which level on a certified creator sells articles, and answers paid questions. */
const creatorLevels = { article: 2, question: 4 };

export interface Entitled {
  gid: string;
  is_creator: string;
  creator_level: number;
}

/** What somebody may create that not everybody may. */
export function rightsOf({ gid, is_creator, creator_level }: Entitled): UserInfo['page_authority']['create'] {
  const hasReached = (level: number) => withRole.has(gid) || (is_creator === '1' && creator_level >= level);
  return {
    paid_reading: hasReached(creatorLevels.article),
    create_public_qa: true,
    create_paid_qa: hasReached(creatorLevels.question),
  };
}
