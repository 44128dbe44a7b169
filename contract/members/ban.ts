import { id, operation, page, pageSize } from '../define.ts';
import type { Person } from './person.ts';

/** Somebody whom the user has blocked. */
export interface BlockListItem extends Person {
  banuid: string;
  /** A name in the user's language; "" when not set. */
  country: string;
  /** Unix seconds. */
  addtime: string;
}

export const ban = {
  'members/ban/do_ban': operation<null>()({ uid: id }),
  'members/ban/del_ban': operation<null>()({ uid: id }),
  'members/ban/get': operation<BlockListItem[]>()({ page, pageSize }),
};
