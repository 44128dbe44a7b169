import type { members } from '../../contract/members/members.ts';
import type { HandlersOf } from '../call.ts';
import { keepUserCard } from '../files/posters/user-card.ts';
import { soon } from '../soon.ts';

export const membersHandlers: HandlersOf<typeof members> = {
  'members/members/get': soon,
  'members/members/recommend_u': soon,
  'members/members/u_qrcode': ({ uid }, call) => keepUserCard(uid, call),
};
