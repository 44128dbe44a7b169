import type { answer } from '../../contract/qa/answer.ts';
import type { HandlersOf } from '../call.ts';

export const answerHandlers: HandlersOf<typeof answer> = {};
