import type { RtcJoinToken } from './actions.ts';

/** What somebody in a channel lets the others hear and see. */
export interface Publication {
  audio: boolean;
  video: '' | 'camera' | 'screen';
}

export interface ChannelMember {
  uid: string;
  publishes: Publication;
}

/** How two members find one another: a description of the connection, or a way to it. */
export interface Signal {
  description?: { type: 'offer' | 'answer' | 'pranswer' | 'rollback'; sdp?: string };
  candidate?: object;
}

/** What the server says to those in a channel, and passes on between them. */
export interface ChannelSignals {
  /** To who arrives, with those who were there before. He offers a connection to each of them. */
  there: { members: ChannelMember[] };
  refused: object;
  signal: Signal & { from: string };
  publishes: ChannelMember;
  left: { uid: string };
}

/** What a member says. */
export interface ChannelWords {
  /** The session's key ends the connection with the session. */
  join: RtcJoinToken & { uid: string; secret_key: string; publishes: Publication };
  signal: Signal & { to: string };
  publishes: Publication;
}
