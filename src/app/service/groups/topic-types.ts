import { inject } from '@angular/core';
import { SingleRecord } from '../../utils/single-record';
import { HttpService } from '../http.service';

const all = { page: '1', pageSize: '200', sort_type: 'hot', mine: '1', topic_type: '' };

/** What circles can be about, in the server's words. A lost line or an expired login only delays them. */
export function topicTypes(): SingleRecord<string[]> {
  const http = inject(HttpService);
  const types = new SingleRecord(() => http.post('?route=community/group/get_topic_type', all));
  types.load();
  return types;
}
