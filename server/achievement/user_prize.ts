import type { userPrize } from '../../contract/achievement/user_prize.ts';
import type { HandlersOf } from '../call.ts';

export const userPrizeHandlers: HandlersOf<typeof userPrize> = {};
