import type { recommendation, RecommendationItem } from '../../contract/cms/recommendation.ts';
import type { HandlersOf } from '../base/call.ts';

const education = '6';

export const recommendationHandlers: HandlersOf<typeof recommendation> = {
  'cms/recommendation/search': ({ type }, { db }) => ({
    list:
      type === education
        ? db.all<RecommendationItem>('SELECT title, cover, internal_page, params FROM education_banners ORDER BY id')
        : [],
  }),
};
