import { map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';

/**
 * For a request whose answer says more than a page shows: the rows in it, or the first of them.
 *   this.http.post('?route=…', { page }).pipe(only(({ list }) => list))
 */
export const only =
  <Data, Shown>(pick: (data: Data) => Shown | null | undefined) =>
  (request: Observable<ApiResponse<Data>>): Observable<ApiResponse<Shown>> =>
    request.pipe(map((answer) => ({ ...answer, data: answer.data ? (pick(answer.data) ?? null) : null })));
