import type { general, Strategy } from '../../contract/common/general.ts';
import type { HandlersOf } from '../base/call.ts';
import { areasIn } from '../base/countries.ts';
import { commentedKind } from '../base/kinds.ts';
import { columnIn } from '../base/names.ts';
import { publicRecord } from '../base/profiles.ts';
import { activeBoost } from '../base/rewards/goods.ts';
import { experienceOf, standingOf } from '../base/rewards/levels.ts';
import { commentPage } from '../community/comments.ts';
import { importantMessages } from './important-messages.ts';
import { keepSharedPicture } from './shared-picture.ts';

export const generalHandlers: HandlersOf<typeof general> = {
  'common/general/get_my_experience': ({ uid }, { db, now, viewer }) => {
    const boost = uid === viewer ? activeBoost(db, now, uid) : undefined;
    return { ...standingOf(experienceOf(db, uid)), ...(boost && { boost_end: String(boost.until) }) };
  },

  'common/general/get_hot_words': (_body, { db }) =>
    db.all<{ title: string }>('SELECT title FROM hot_words ORDER BY id'),

  'common/general/get_inportant_msg': (body, call) => importantMessages(body, call),

  'common/general/get_strategies': (_body, { db, now, language }) =>
    db.all<Strategy>(
      `SELECT CAST(id AS TEXT) AS id, ${columnIn(language, 'title')} AS title, CAST(added_at AS TEXT) AS addtime FROM strategies
       WHERE added_at <= ? ORDER BY added_at DESC LIMIT 3`,
      now,
    ),

  'common/general/get_comment': (query, call) => {
    commentedKind(call, query.comment_type).see(call, query.target_id);
    return commentPage(call, query);
  },

  'common/general/upload_image_base64': ({ imgbase64 }, call) => keepSharedPicture(imgbase64, call),

  'common/general/userinfo': ({ uid }, call) => publicRecord(call, uid),

  'common/general/get_area_codes': (_body, { language }) => areasIn(language),
};
