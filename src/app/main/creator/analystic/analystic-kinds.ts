import type { ContentStatItem } from '../../../../../contract/members/content_count';

/** The kinds of content that are counted, in the order of the full lists. */
export const countedKinds: readonly { type: ContentStatItem['type']; label: string }[] = [
  { type: '2', label: 'creator.analystic.article' },
  { type: '1', label: 'creator.analystic.microPost' },
  { type: '3', label: 'creator.analystic.video' },
  { type: '4', label: 'creator.analystic.course' },
];
