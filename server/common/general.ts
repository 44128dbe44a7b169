import type { AreaCodeRecord, general, Strategy } from '../../contract/common/general.ts';
import type { HandlersOf } from '../call.ts';
import { commentPage } from '../community/comments.ts';
import { commentedKind } from '../kinds.ts';
import type { Message } from '../refusal.ts';
import { importantMessages } from './important-messages.ts';
import { keepSharedPicture } from './shared-picture.ts';

const areas: [number: string, code: string, names: Message][] = [
  ['+86', 'CN', ['中国大陆', '中國大陸', 'Mainland China']],
  ['+852', 'HK', ['中国香港', '中國香港', 'Hong Kong, China']],
  ['+853', 'MO', ['中国澳门', '中國澳門', 'Macao, China']],
  ['+886', 'TW', ['中国台湾', '中國台灣', 'Taiwan, China']],
  ['+65', 'SG', ['新加坡', '新加坡', 'Singapore']],
  ['+60', 'MY', ['马来西亚', '馬來西亞', 'Malaysia']],
];

export const generalHandlers: HandlersOf<typeof general> = {
  'common/general/get_hot_words': (_body, { db }) =>
    db.all<{ title: string }>('SELECT title FROM hot_words ORDER BY id'),

  'common/general/get_inportant_msg': (body, call) => importantMessages(body, call),

  'common/general/get_strategies': (_body, { db, now }) =>
    db.all<Strategy>(
      `SELECT CAST(id AS TEXT) AS id, title, CAST(added_at AS TEXT) AS addtime FROM strategies
       WHERE added_at <= ? ORDER BY added_at DESC LIMIT 3`,
      now,
    ),

  'common/general/get_comment': (query, call) => {
    commentedKind(query.comment_type).see(call, query.target_id);
    return commentPage(call, query);
  },

  'common/general/upload_image_base64': ({ imgbase64 }, call) => keepSharedPicture(imgbase64, call),

  'common/general/get_area_codes': (_body, { language }) => {
    const name = { zh_CN: 0, zh_TW: 1, en_US: 2 }[language];
    return areas.map(([countriesNum, countriesCode, names]): AreaCodeRecord => ({
      countriesNum,
      countriesCode,
      countriesName: names[name] ?? names[0],
      national_flag: '',
    }));
  },
};
