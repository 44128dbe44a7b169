import { inject, type Signal, signal } from '@angular/core';
import { whenOnline } from '../../utils/coming-back';
import { HttpService } from '../http.service';
import { whenUserChanges } from '../user-changes';

const all = { page: '1', pageSize: '200', sort_type: 'hot', mine: '1', topic_type: '' };

/** What circles can be about, in the server's words. A lost line or an expired login only delays them. */
export function topicTypes(): Signal<readonly string[]> {
  const http = inject(HttpService);
  const types = signal<readonly string[]>([]);
  const load = () => {
    if (types().length) return;
    http.post('?route=community/group/get_topic_type', all).subscribe({
      next: ({ data }) => types.set(data ?? []),
      error: () => undefined,
    });
  };
  load();
  whenOnline(load);
  whenUserChanges(load);
  return types.asReadonly();
}
