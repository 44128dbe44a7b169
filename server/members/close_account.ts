/*
 * Supplies an empty handler table, type-checked against the contract of the same name.
 */
import type { closeAccount } from '../../contract/members/close_account.ts';
import type { HandlersOf } from '../call.ts';

export const closeAccountHandlers: HandlersOf<typeof closeAccount> = {};
