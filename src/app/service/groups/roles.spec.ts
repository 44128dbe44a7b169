/*
 * Checks the labels of roles and levels with two small translators in place of the real languages.
 */
import type { GroupMember } from '../../../../contract/community/group';
import { levelNameOf, roleLabel } from './roles';

const names: Record<string, string> = {
  'community.group.label.practice': '实习',
  'community.group.label.authority': '权威',
  'community.group.label.mengxin': '萌新',
  'community.group.label.circle_leader': '圈主',
  'community.group.label.circle_manager': '管理员',
};
const chinese = (key: string) => names[key] ?? '';
/**
 * Its level ends in a Latin letter, so `roleLabel` adds a blank even without `between`.
 */
const english = (key: string) => (key.endsWith('practice') ? 'Trainee' : 'owner');

it('joins level and role as each language does', () => {
  expect(roleLabel({ group_role: 'creator', owner_level: 5 }, chinese)).toBe('权威圈主');
  expect(roleLabel({ group_role: 'manager', owner_level: 1 }, chinese, ' ')).toBe('实习 管理员');
  // A newbie's label is the role alone, so level and blank go unused.
  expect(roleLabel({ group_role: 'newbie_creator', owner_level: 0 }, chinese, ' ')).toBe('萌新');
  expect(roleLabel({ group_role: 'creator', owner_level: 1 }, english)).toBe('Trainee owner');
});

// Owners go by `owner_level`, managers by `admin_level`. Level 0 has no name, so the second owner
// falls back to the newbie's; the last member is neither, and his `admin_level` is ignored.
it.each([
  [{ creator: '1', is_admin: '1', owner_level: '5', is_newbie: '1' }, '权威'],
  [{ creator: '1', is_admin: '1', owner_level: '0', is_newbie: '1' }, '萌新'],
  [{ creator: '0', is_admin: '1', admin_level: '1' }, '实习'],
  [{ creator: '0', is_admin: '0', admin_level: '1' }, ''],
] as [Partial<GroupMember>, string][])('names the level of %o', (member, name) => {
  expect(levelNameOf(member as GroupMember, chinese)).toBe(name);
});
