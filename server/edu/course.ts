import type { course } from '../../contract/edu/course.ts';
import type { HandlersOf } from '../call.ts';

export const courseHandlers: HandlersOf<typeof course> = {};
