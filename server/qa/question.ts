import type { question } from '../../contract/qa/question.ts';
import type { HandlersOf } from '../call.ts';

export const questionHandlers: HandlersOf<typeof question> = {};
