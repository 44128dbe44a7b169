import type { PostGroupFlags } from '../../../../../contract/community/group_manage';

/** How a post can be marked in a circle, in the order in which the marks stand. */
export const flagNames = ['group_top', 'group_cream', 'group_notice', 'group_preview'] as const;
/** Visitors find a preview in fee-based circles only. */
export const flagsIn = (isPaid: boolean): readonly (keyof PostGroupFlags)[] =>
  flagNames.filter((name) => isPaid || name !== 'group_preview');
export const flagLabels = {
  group_top: { name: 'groupSetting.label.group_top', hint: 'groupSetting.label.group_top_hint' },
  group_cream: { name: 'groupSetting.label.group_cream', hint: 'groupSetting.label.group_cream_hint' },
  group_notice: { name: 'groupSetting.label.group_notice', hint: 'groupSetting.label.group_notice_hint' },
  group_preview: { name: 'groupSetting.label.group_preview', hint: 'groupSetting.label.group_preview_hint' },
};

/** Which posts of a circle are shown: the chosen one is "1". */
export type ContentFilter = { all: '0' | '1' } & PostGroupFlags;
export interface ContentFilterState extends ContentFilter {
  name: string;
}
