import { operation, whole } from '../define.ts';

export const userTitle = {
  /** From then on this title is the one beside the user's name. */
  'achievement/user_title/select_to_one_show': operation<null>()({ title_id: whole }),
};
