import type { LiveChatMessage } from './message.ts';
import type { CoHost, LiveRoomCourse, VisitorCard } from './room.ts';

/** What lets a viewer join the teacher's channel. */
export interface RtcJoinToken {
  app_id: string;
  channel_id: string;
  nonce: string;
  timestamp: number;
  token: string;
}

export interface LiveGiftMessage {
  uid: string;
  nickname: string;
  mzqheadimg: string;
  gift: { id: string; name: string; bigicon: string };
  num: number;
  /** Who receives it. */
  analyst: { nickname: string };
}

interface HasLeftMicrophone {
  remove_users: Pick<CoHost, 'uid' | 'nickname'>;
}

/** What the server tells those who are in a live room: action → members. */
export interface LiveActions {
  'live-new-message': LiveChatMessage;
  /** Taken back by its author. */
  'live-callback-message': { id: string };
  'live-del-message': { id: string };
  'live-gift-message': LiveGiftMessage;
  'live-teacher-advise': { teacher: { nickname: string }; desc: string };
  'live-video-push': { liveposter: string };
  'live-video-done': object;
  'online-member-in': { uid: string; u: Pick<VisitorCard, 'mzqheadimg' | 'nickname'> };
  'online-tourist-in': object;
  'online-out': object;
  'agree-user-rtc': RtcJoinToken;
  'rtc-open-connect': { rtc_content: Pick<LiveRoomCourse, 'rtc_status'> };
  'live-out-microphone': object;
  'rtc-online-users': { online_users: CoHost[]; this_user?: { nickname: string } };
  'teacher-out-rtc': HasLeftMicrophone;
  'admin-out-rtc': HasLeftMicrophone;
  'user-out-rtc': HasLeftMicrophone;
  /** With the type "0" until `etime`, in unix seconds. */
  'ban-me-send': { data: { type: '0' | '1'; etime: number } };
  'ban-all-msg': object;
  'unpay-course': { arrangement_id: string };
}

/** What a phone says once for each connection. */
export interface LiveJoinPayload {
  secret_key: string;
  lang: 'zh_CN';
  device: 'h5-web';
  live_room: string;
  uinfo: VisitorCard;
  is_app: '1';
}
