import type { GroupMember, GroupOwnerLevel } from '../../../../contract/community/group';

const levels = [
  'community.group.label.practice',
  'community.group.label.primary',
  'community.group.label.intermediate',
  'community.group.label.senior',
  'community.group.label.authority',
];
const roles = {
  newbie_creator: 'community.group.label.mengxin',
  creator: 'community.group.label.circle_leader',
  manager: 'community.group.label.circle_manager',
};

type Translate = (key: string) => string;

/** Of a level from 1 to 5; no other has a name. */
const levelName = (level: string | number, translate: Translate): string => translate(levels[Number(level) - 1] ?? '');

/** "实习圈主". The page of the role's tasks takes the label apart at a blank, so it gets one with `between`. */
export function roleLabel(
  { group_role, owner_level }: Pick<GroupOwnerLevel, 'group_role' | 'owner_level'>,
  translate: Translate,
  between = '',
): string {
  const role = translate(roles[group_role]);
  if (group_role === 'newbie_creator') return role;
  const level = levelName(owner_level, translate);
  const isLatin = /\w$/.test(level);
  return level + (isLatin ? ' ' : between) + role;
}

/** What stands beside the role in a list of members; "" for those without one. */
export function levelNameOf(member: GroupMember, translate: Translate): string {
  const { creator, is_admin, is_newbie, owner_level, admin_level } = member;
  if (creator !== '1') return is_admin === '1' ? levelName(admin_level, translate) : '';
  return levelName(owner_level, translate) || (is_newbie === '1' ? translate(roles.newbie_creator) : '');
}
