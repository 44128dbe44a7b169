import type { GroupConditionFlags } from '../../../../../../contract/community/group_manage';

type Flags = Partial<GroupConditionFlags>;

export interface ConditionBlock {
  /** Keys. */
  title: string;
  /** "1" when all of its rules are met. */
  status: '0' | '1';
  rules: { name: string; isMeet: '0' | '1' }[];
}

const free: (keyof GroupConditionFlags)[] = [
  'level_status',
  'article_status',
  'fans_status',
  'ban_status',
  'free_gold_status',
];
const certificates: (keyof GroupConditionFlags)[] = ['card_status', 'creator_apply_status', 'creative_level_status'];

const freeRules = [
  'community.group.conditions.free.rule01',
  'community.group.conditions.free.rule02',
  'community.group.conditions.free.rule03',
  'community.group.conditions.free.rule04',
  'community.group.conditions.free.rule05',
];
const payRules = [
  'community.group.conditions.pay.rule01',
  'community.group.conditions.pay.rule02',
  'community.group.conditions.pay.rule03',
  'community.group.conditions.pay.rule04',
  'community.group.conditions.pay.rule05',
];

const blockOf = (title: string, rules: string[], met: boolean[]): ConditionBlock => ({
  title,
  status: met.every(Boolean) ? '1' : '0',
  rules: rules.map((name, index) => ({ name, isMeet: met[index] ? '1' : '0' })),
});

/** What a free and a fee-based circle want, with a mark on each rule; a missing flag isn't met. */
export function conditionList(flags: Flags): [ConditionBlock, ConditionBlock] {
  const has = (name: keyof GroupConditionFlags) => flags[name] === '1';
  const block = blockOf('community.group.conditions.free.title', freeRules, free.map(has));
  const pay = [
    block.status === '1',
    certificates.every(has),
    has('gold_status'),
    has('master_level_status'),
    has('join_number_status'),
  ];
  return [block, blockOf('community.group.conditions.pay.title', payRules, pay)];
}

/** Where the missing certificate can be had. */
export function certificationOf({ card_status, creator_apply_status }: Flags) {
  if (card_status === '0') return { path: '/authen/real-name', name: 'creator.realNameAuth' };
  return creator_apply_status === '0' ? { path: '/authen/creator-auth', name: 'creator.creatorAuth' } : undefined;
}
