/*
 * Declares how the birthday prizes are looked up and claimed.
 */
import { z } from 'zod';
import { operation, requestId } from '../define.ts';
import type { Prize } from './rule_set.ts';

/**
 * Both operations share this schema, so any other name fails validation.
 */
const birthday = z.literal('生日奖励');

export const userRuleSet = {
  'achievement/user_rule_set/get_rule_set': operation<Prize[]>()({ name: birthday }),
  /** On the birthday, once a year. */
  'achievement/user_rule_set/rule_set_reward': operation<null>()({ name: birthday, request_id: requestId }),
};
