import { computed, DestroyRef, inject, Injectable, Injector, runInInjectionContext, signal } from '@angular/core';
import { Subject } from 'rxjs';
import type { RtcJoinToken } from '../../../../contract/live/actions';
import type { ChannelLine } from '../../../../contract/live/signals';
import { LiveSocket } from '../../service/live-socket';
import { type Peer, PeerLinks } from '../../utils/peer-links';
import { storage } from '../../utils/storage';

/** Whoever is away for longer has left. */
const returnsWithin = 10_000;

class ChannelSocket extends LiveSocket {
  readonly line: ChannelLine = {
    on: (event, hear) => this.on(event, hear),
    emit: (event, said) => this.emit(event, said),
  };
}

/** Browsers open no microphone for a page that came over an insecure line. */
export const hasRealTime = (): boolean => 'RTCPeerConnection' in window && window.isSecureContext;

/** Asks for the microphone once, so that the permission comes with a tap and not when the teacher calls. */
async function findMicrophone(): Promise<boolean> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    stream.getTracks().forEach((track) => track.stop());
    return true;
  } catch {
    return false;
  }
}

/** Speaking with others in real time: one channel at a time, provided by the page that speaks. */
@Injectable()
export class RtcEngine {
  private readonly injector = inject(Injector);
  /** The others in the channel. */
  readonly peers = signal<Peer[]>([]);
  readonly isJoined = signal(false);
  private readonly isLost = signal(false);
  /** What this phone says arrives. */
  readonly isHeard = computed(
    () => !this.isLost() && (!this.peers().length || this.peers().some(({ isConnected }) => isConnected)),
  );
  /** The channel is gone for this phone: its line was lost for too long, or another phone of the user has taken over. */
  readonly bye = new Subject<'lost' | 'elsewhere'>();

  private socket?: ChannelSocket | undefined;
  private links?: PeerLinks | undefined;
  private microphone?: MediaStreamTrack | undefined;
  private lost?: ReturnType<typeof setTimeout>;

  constructor() {
    const ends = new AbortController();
    window.addEventListener('offline', () => this.lose(), { signal: ends.signal });
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      this.leave();
    });
  }

  /** Whether there is a microphone that we may use. Fails where the browser has no real-time audio for this page. */
  isSupported(): Promise<boolean> {
    return hasRealTime() ? findMicrophone() : Promise.reject(new Error('No real-time audio'));
  }

  /** Completes when the server at this address has let this user in; it fails when he may not. */
  join(address: string, token: RtcJoinToken, uid: string): Promise<void> {
    this.leave();
    const socket = runInInjectionContext(this.injector, () => new ChannelSocket(address, true));
    const { line } = socket;
    const links = new PeerLinks(line, (peers) => this.peers.set(peers));
    Object.assign(this, { socket, links });
    socket.lineEvents('connect').subscribe(() => {
      line.emit('join', { ...token, uid, secret_key: storage.read('secret_key'), publishes: links.publishes });
    });
    socket.lineEvents('disconnect').subscribe(() => {
      if (this.socket === socket) this.lose();
    });
    return new Promise((joined, refused) => {
      line.on('there', () => {
        clearTimeout(this.lost);
        this.isLost.set(false);
        if (this.socket === socket) this.isJoined.set(true);
        joined();
      });
      line.on('refused', () => {
        refused(new Error('Not let in'));
        if (this.socket === socket) this.end('lost');
      });
      line.on('elsewhere', () => {
        if (this.socket === socket) this.end('elsewhere');
      });
    });
  }

  /** Opens the microphone for the others. One that opens after the channel was left is closed at once. */
  async publish(): Promise<void> {
    const { links } = this;
    const stream = await navigator.mediaDevices.getUserMedia({ audio: { echoCancellation: true } });
    const [track] = stream.getAudioTracks();
    if (!track || !links || links !== this.links) {
      track?.stop();
      throw new Error('Left meanwhile');
    }
    this.microphone = track;
    await links.publish('audio', track);
  }

  /** A muted microphone sends nothing, and stays at hand. */
  mute(isMute: boolean): void {
    if (this.microphone) this.microphone.enabled = !isMute;
  }

  leave(): void {
    clearTimeout(this.lost);
    this.microphone?.stop();
    this.links?.close();
    this.socket?.close();
    this.microphone = this.links = this.socket = undefined;
    this.isJoined.set(false);
    this.isLost.set(false);
  }

  private lose(): void {
    clearTimeout(this.lost);
    if (!this.isJoined()) return;
    this.isLost.set(true);
    this.lost = setTimeout(() => this.end('lost'), returnsWithin);
  }

  private end(reason: 'lost' | 'elsewhere'): void {
    const wasJoined = this.isJoined();
    this.leave();
    if (wasJoined) this.bye.next(reason);
  }
}
