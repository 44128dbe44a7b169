import type { institution } from '../../contract/institution/institution.ts';
import type { HandlersOf } from '../call.ts';

export const institutionHandlers: HandlersOf<typeof institution> = {};
