import type { ContentStatItem } from '../../../../../contract/members/content_count';
import type { PagedList } from '../../../utils/paged-list';
import { whenDeleted } from '../parts/deletions';

/** The kinds of content that are counted, in the order of the full lists. */
export const countedKinds: readonly { type: ContentStatItem['type']; label: string }[] = [
  { type: '2', label: 'creator.analystic.article' },
  { type: '1', label: 'creator.analystic.microPost' },
  { type: '3', label: 'creator.analystic.video' },
  { type: '4', label: 'creator.analystic.course' },
];

/** A counted list drops what is deleted elsewhere. */
export function dropsDeleted(lists: readonly PagedList<ContentStatItem>[]): void {
  whenDeleted((content_type, id) => {
    const isMeant = (item: ContentStatItem) => item.id === id && (item.type === '4' ? '6' : '1') === content_type;
    lists.forEach((list) => list.remove(isMeant));
  });
}
