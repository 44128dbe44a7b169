import { z } from 'zod';
import { type Flag, id, operation, optionalText, page, pageSize, whole } from '../define.ts';

export interface TitleRecord {
  /** The id, too. */
  code: string;
  id: string;
  name: string;
  image: string;
}

/** A title on the achievement wall. */
export interface WallTitle extends TitleRecord {
  got: Flag;
  /** "1": it stands beside the name. */
  shown: Flag;
  /** How one earns it. */
  how: string;
  /** How far one is, such as "7/10"; "" where nothing is counted. */
  progress: string;
}

export interface TitleGroup {
  code: string;
  name: string;
  items: WallTitle[];
}

export const userTitle = {
  /** The viewer's own; with `select_to_show` "1" those beside his name. */
  'achievement/user_title/get': operation<TitleRecord[]>()({ page, pageSize, select_to_show: optionalText }),
  /** All there are, and which of them somebody has. */
  'achievement/user_title/wall': operation<TitleGroup[]>()({ uid: id }),
  /** From then on these stand beside the user's name, in this order: three at most. */
  'achievement/user_title/select_to_show': operation<null>()({ title_ids: z.array(whole).max(50) }),
  /** From then on this title is the one beside the user's name. */
  'achievement/user_title/select_to_one_show': operation<null>()({ title_id: whole }),
};
