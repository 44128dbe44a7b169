import type { CommunityAdvert } from '../common/general.ts';
import { operation, text } from '../define.ts';

/** A slide that leads to a page of the client. */
export interface RecommendationItem {
  title: string;
  cover: string;
  internal_page: string;
  /** "name=value"; the value is the last part of the address. Some have none. */
  params?: string;
}

export const recommendation = {
  /** The advert of a page. */
  'cms/recommendation/one': operation<CommunityAdvert>()({ type: text }),
  /** Type "6" stands on the education tab. */
  'cms/recommendation/search': operation<{ list: RecommendationItem[] }>()({ type: text }),
};
