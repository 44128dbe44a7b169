import { type Flag, id, operation, optionalText } from '../define.ts';

/** Somebody on the microphone beside the teacher. */
export interface CoHost {
  uid: string;
  nickname: string;
  /** "0" for none. */
  mzqheadimg: string;
}

/** 0 has not applied, 1 waits for the teacher, 2 speaks, 3 has left the microphone during this visit. */
export type RtcApplyState = 0 | 1 | 2 | 3;

/** The course that is held in a room: the one that runs, else the next one, else the last. */
export interface LiveRoomCourse {
  /** Of the arrangement. */
  id: string;
  title: string;
  image: string;
  /** Unix seconds: its stream may pause before its end. */
  btime: number;
  etime: number;
  teacher_uid: string;
  teacher_name: string;
  teacher_mzqheadimg: string;
  teacher_fans: string;
  attention_teacher: Flag;
  /** 2 costs coins. */
  is_free: 1 | 2;
  /** 1 also for free courses and for the teacher. */
  is_buy: 0 | 1;
  /** "2": viewers can speak with the teacher. */
  live_type: string;
  /** 0 closed, 1 open for applications, 2 the teacher has all the speakers he wants. */
  rtc_status: 0 | 1 | 2;
  is_rtc: RtcApplyState;
  rtc_user: CoHost[];
}

export interface LiveRoom {
  id: string;
  /** Of the room's socket. */
  tserver: string;
  /** Of the stream; "" while there is none, and for those who may not watch it. */
  liveposter: string;
  online_amount: number;
  /** 1: nobody but the teacher may write. */
  ban_msg: 0 | 1;
  /** 0, or what tells this viewer why he may not write. */
  ban_me_msg: 0 | string;
  chat_top_risk_tip: {
    auto_show: 0 | 1;
    is_close: 0 | 1;
    auto_disappear: 0 | 1;
    /** Seconds. */
    disappear_time: string;
    content: string;
  };
  chat_risk_tip: { content: string }[];
  chat_bottom_risk_tip: { content: string };
  /** The room's teachers. */
  analyst: { uid: string; nickname: string }[];
  current_course: LiveRoomCourse;
}

/** How the room's socket and its list call somebody who is there. */
export interface VisitorCard {
  mzqheadimg: string;
  nickname: string;
  /** "" of a guest. */
  gid: string;
  exp_level?: number;
}

export interface LiveOnlineUser {
  /** Missing for a guest. */
  uid?: string;
  u: VisitorCard;
}

export const liveRoom = {
  'live/room/get': operation<LiveRoom[]>()({
    rid: id,
    /** What a guest is called in the room, so that he counts once. */
    guest: optionalText,
  }),
  /** Who is there, guests last. */
  'live/room/online_users': operation<LiveOnlineUser[]>()({ rid: id }),
};
