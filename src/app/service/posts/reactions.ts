import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { noteDeed } from '../../utils/up-to-date';
import { EventService } from '../event.service';
import { SentComments } from './comments';

interface Counting<Row> {
  find: (id: string) => Row | undefined;
  liked: (row: Row, step: 1 | -1) => void;
  commented: (row: Row) => void;
}

/**
 * Counts what the reader likes and comments on, wherever he does it, in the shared records of one kind.
 *   constructor() { countReactions('qa_answer', { find: (id) => this.find(id), liked: …, commented: … }); }
 */
export function countReactions<Row extends { isLiked: boolean }>(kind: string, counting: Counting<Row>): void {
  inject(EventService)
    .getLike()
    .pipe(takeUntilDestroyed())
    .subscribe(({ code, type, method, target_id }) => {
      const row = code === '0' && type === kind && target_id ? counting.find(target_id) : undefined;
      const isLiked = method === 'like';
      if (!row || row.isLiked === isLiked) return;
      noteDeed();
      row.isLiked = isLiked;
      counting.liked(row, isLiked ? 1 : -1);
    });
  inject(SentComments)
    .pipe(takeUntilDestroyed())
    .subscribe(({ comment_type, target_id }) => {
      const row = comment_type === kind ? counting.find(target_id) : undefined;
      if (!row) return;
      noteDeed();
      counting.commented(row);
    });
}
