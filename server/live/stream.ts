import type { Call } from '../base/call.ts';
import type { CourseRow } from './records.ts';

/** Where this viewer finds what is being streamed; "" for nothing. */
export const streamAddress = (_course: CourseRow, _call: Call): string => '';
