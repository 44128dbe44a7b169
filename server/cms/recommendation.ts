/*
 * Serves the advert with the lowest id, its cover picked by language, and the banners for
 * education.
 */
import type { recommendation, RecommendationItem } from '../../contract/cms/recommendation.ts';
import type { CommunityAdvert } from '../../contract/common/general.ts';
import type { HandlersOf } from '../base/call.ts';
import { columnIn } from '../base/names.ts';

/**
 * Compared as text with ===, so a number 6 wouldn't match; other types get an empty list.
 */
const education = '6';

/**
 * Without any advert the answer is null.
 */
export const recommendationHandlers: HandlersOf<typeof recommendation> = {
  'cms/recommendation/one': (_body, { db, language }) =>
    db.get<CommunityAdvert>(
      `SELECT ${columnIn(language, 'cover')} AS cover, url, ext_links, internal_page, params, fullscreen
       FROM adverts ORDER BY id LIMIT 1`,
    ) ?? null,

  'cms/recommendation/search': ({ type }, { db }) => ({
    list:
      type === education
        ? db.all<RecommendationItem>('SELECT title, cover, internal_page, params FROM education_banners ORDER BY id')
        : [],
  }),
};
