import { computed, signal } from '@angular/core';
import { circleList } from '../../../service/groups/circle-list';
import { topicTypes } from '../../../service/groups/topic-types';
import type { PagedList } from '../../../utils/paged-list';
import type { Circle } from '../../../service/groups/circles';

/** Beside the categories that the server names. */
export const mine = 'mine';
export const recommend = 'recommend';

const refreshDelay = 1500;

/** What a square lets one choose from: the reader's own circles, those of a category, and those that a word finds. */
export class SquareLists {
  private readonly types = topicTypes();
  readonly groupType = computed(() => this.types.record() ?? []);
  /** The chosen category, `mine` or `recommend`. */
  readonly cardType = signal(mine);
  readonly keyword = signal('');

  readonly created = circleList(() => ({ pageSize: 30, sort_type: 'top', mine: '1' }), { refreshDelay, isOwn: true });
  readonly joined = circleList(() => ({ pageSize: 30, sort_type: 'top', join: '1' }), { refreshDelay, isOwn: true });
  private readonly ofCategory = circleList(
    () => ({ pageSize: 30, sort_type: 'hot', topic_type: this.cardType() === recommend ? '' : this.cardType() }),
    { refreshDelay },
  );
  private readonly withWord = circleList(() => ({ pageSize: 30, sort_type: 'hot', keyword: this.keyword() }), {
    refreshDelay,
  });
  /** Those that are no matter of the reader. */
  readonly found = computed(() => (this.keyword() ? this.withWord : this.ofCategory));
  readonly isMine = computed(() => !this.keyword() && this.cardType() === mine);

  select(cardType: string): void {
    this.cardType.set(cardType);
    if (cardType !== mine) this.ofCategory.start({ clear: true });
    else for (const list of [this.created, this.joined]) begin(list);
  }

  search(keyword: string): void {
    this.keyword.set(keyword.trim());
    if (this.keyword()) this.withWord.start({ clear: true });
  }
}

const begin = (list: PagedList<Circle>): void => {
  if (list.state() === 'waiting') list.start();
};
