import { map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';

export const pageSize = 50;
/** A pulled list lets go after this time, also without an answer. */
export const gestureWithin = 5000;

/** Rows that arrive inside of a record, as a `PagedList` takes them. */
export const details =
  <Row>() =>
  (answers: Observable<ApiResponse<{ details: Row[] }>>): Observable<ApiResponse<Row[]>> =>
    answers.pipe(map((answer) => ({ ...answer, data: answer.data?.details ?? [] })));
