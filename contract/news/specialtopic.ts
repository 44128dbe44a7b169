import { keyword, operation, optionalId, optionalText, page, pageSize } from '../define.ts';

/** Articles around one theme, with what else belongs to it. */
export interface SpecialTopic {
  id: string;
  title: string;
  /** One address. */
  image: string;
  readtimes: string;
  /** Unix seconds. */
  addtime: string;
  summary: string;
  /** Hot words: each is the title of a topic of the community. */
  topics?: { title: string }[];
  /** Pages outside. */
  outlinks?: { title: string; url: string }[];
}

export const specialtopic = {
  'news/specialtopic/get': operation<SpecialTopic[]>()({
    order_by: optionalText,
    title: optionalText,
    keyword,
    page,
    pageSize,
    /** One of them. */
    specialtopic_id: optionalId,
  }),
};
