import type { ChannelLine, ChannelLinks, ChannelMember, Publication, Signal } from '../../../contract/live/signals.ts';

export interface Peer extends ChannelMember {
  /** What comes from him. */
  media: MediaStream;
  isConnected: boolean;
}

interface Link {
  connection: RTCPeerConnection;
  media: MediaStream;
}

type Kind = 'audio' | 'video';
const kinds: readonly Kind[] = ['audio', 'video'];
const broken = new Set<RTCPeerConnectionState>(['disconnected', 'failed']);
/** Milliseconds: a short break mends itself. */
const mendsWithin = 3000;

/**
 * Connections with everybody else in a channel. Whoever arrives offers one to each person there, with a line for sound and
 * one for pictures in both directions: speaking, muting and another picture only change what runs in them.
 * The teacher's desk of the local server runs this very file: it imports nothing but types.
 */
export class PeerLinks implements ChannelLinks {
  publishes: Publication = { audio: false, video: '' };
  private readonly line: ChannelLine;
  private readonly changed: (peers: Peer[]) => void;
  private readonly links = new Map<string, Link>();
  private readonly members = new Map<string, Publication>();
  private readonly tracks: Record<Kind, MediaStreamTrack | null> = { audio: null, video: null };

  constructor(line: ChannelLine, changed: (peers: Peer[]) => void) {
    this.line = line;
    this.changed = changed;
    line.on('there', ({ members }) => this.greet(members));
    line.on('publishes', ({ uid, publishes }) => {
      this.members.set(uid, publishes);
      this.tell();
    });
    line.on('alive', (answer) => answer());
    line.on('left', ({ uid }) => this.drop(uid));
    line.on('signal', ({ from, ...signal }) => void this.take(from, signal));
  }

  /** What the others hear and see from now on; null is nothing. */
  async publish(kind: Kind, track: MediaStreamTrack | null, as: Publication['video'] = ''): Promise<void> {
    this.tracks[kind] = track;
    this.publishes = { ...this.publishes, ...(kind === 'audio' ? { audio: !!track } : { video: track ? as : '' }) };
    this.line.emit('publishes', this.publishes);
    await Promise.all([...this.links.values()].map(({ connection }) => this.fill(connection, kind)));
  }

  close(): void {
    for (const uid of [...this.members.keys(), ...this.links.keys()]) this.drop(uid);
  }

  /** After a short break the connections of before still stand. */
  private greet(members: ChannelMember[]): void {
    const present = new Set(members.map(({ uid }) => uid));
    for (const uid of this.members.keys()) if (!present.has(uid)) this.drop(uid);
    for (const { uid, publishes } of members) {
      this.members.set(uid, publishes);
      if (this.links.get(uid)?.connection.connectionState !== 'connected') void this.offer(uid);
    }
    this.tell();
  }

  private async offer(uid: string): Promise<void> {
    const connection = this.connect(uid, true);
    for (const kind of kinds) {
      connection.addTransceiver(kind, { direction: 'sendrecv' });
      await this.fill(connection, kind);
    }
    // The other end may have been faster.
    if (this.links.get(uid)?.connection !== connection) return;
    await connection.setLocalDescription();
    this.describe(uid, connection);
  }

  private async take(from: string, { description, candidate }: Signal): Promise<void> {
    if (description?.type === 'offer') return this.answer(from, description);
    const connection = this.links.get(from)?.connection;
    if (description && connection?.signalingState === 'have-local-offer')
      await connection.setRemoteDescription(description);
    // One that comes for a connection that has ended meanwhile is of no use.
    if (candidate) await connection?.addIceCandidate(candidate).catch(() => undefined);
  }

  private async answer(from: string, offer: RTCSessionDescriptionInit): Promise<void> {
    const own = this.links.get(from)?.connection;
    // Of two offers that cross, both ends keep the same one.
    if (own?.signalingState === 'have-local-offer' && (own.localDescription?.sdp ?? '') > (offer.sdp ?? '')) return;
    const connection = this.connect(from, false);
    await connection.setRemoteDescription(offer);
    for (const transceiver of connection.getTransceivers()) transceiver.direction = 'sendrecv';
    await Promise.all(kinds.map((kind) => this.fill(connection, kind)));
    await connection.setLocalDescription();
    this.describe(from, connection);
  }

  /** Who has offered a connection does so anew when it breaks. */
  private connect(uid: string, isOffered: boolean): RTCPeerConnection {
    this.links.get(uid)?.connection.close();
    const link = { connection: new RTCPeerConnection(), media: new MediaStream() };
    this.links.set(uid, link);
    link.connection.onicecandidate = ({ candidate }) => {
      if (candidate) this.line.emit('signal', { to: uid, candidate: candidate.toJSON() });
    };
    link.connection.ontrack = ({ track }) => {
      link.media.addTrack(track);
      this.tell();
    };
    link.connection.onconnectionstatechange = () => {
      this.tell();
      if (isOffered) setTimeout(() => this.mend(uid, link), mendsWithin);
    };
    return link.connection;
  }

  /** Somebody's address may have changed, as between two networks. */
  private mend(uid: string, link: Link): void {
    if (this.links.get(uid) === link && broken.has(link.connection.connectionState)) void this.offer(uid);
  }

  private describe(uid: string, { localDescription }: RTCPeerConnection): void {
    if (localDescription) this.line.emit('signal', { to: uid, description: localDescription.toJSON() });
  }

  private async fill(connection: RTCPeerConnection, kind: Kind): Promise<void> {
    const transceiver = connection.getTransceivers().find(({ receiver }) => receiver.track.kind === kind);
    await transceiver?.sender.replaceTrack(this.tracks[kind]);
  }

  private drop(uid: string): void {
    this.links.get(uid)?.connection.close();
    this.links.delete(uid);
    this.members.delete(uid);
    this.tell();
  }

  private tell(): void {
    const peers = [...this.members].flatMap(([uid, publishes]) => {
      const link = this.links.get(uid);
      const isConnected = link?.connection.connectionState === 'connected';
      return link ? [{ uid, publishes, media: link.media, isConnected }] : [];
    });
    this.changed(peers);
  }
}
