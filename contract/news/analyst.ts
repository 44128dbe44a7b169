import { operation, page, pageSize } from '../define.ts';

/** A star analyst. */
export interface Analyst {
  uid: string;
  image: string;
  cn_name: string;
  /** What he says of himself. */
  mood: string;
}

export const analyst = {
  'news/analyst/get': operation<Analyst[]>()({ page, pageSize }),
};
