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
  /** Another phone of the same user speaks now. */
  elsewhere: object;
  signal: Signal & { from: string };
  publishes: ChannelMember;
  left: { uid: string };
  /** Asks whether the line still stands: it is called to answer. */
  alive: () => void;
}

/** What a member says. */
export interface ChannelWords {
  /** The session's key ends the connection with the session. */
  join: RtcJoinToken & { uid: string; secret_key: string; publishes: Publication };
  signal: Signal & { to: string };
  publishes: Publication;
}

/** The connection over which the members of a channel find one another. */
export interface ChannelLine {
  on: <Event extends keyof ChannelSignals>(event: Event, hear: (said: ChannelSignals[Event]) => void) => unknown;
  emit: <Event extends keyof ChannelWords>(event: Event, said: ChannelWords[Event]) => unknown;
}

/** Somebody's connections with all others in a channel: on a phone, and at the teacher's desk. */
export interface ChannelLinks {
  readonly publishes: Publication;
  publish: (kind: 'audio' | 'video', track: MediaStreamTrack | null, as: Publication['video']) => Promise<void>;
}
