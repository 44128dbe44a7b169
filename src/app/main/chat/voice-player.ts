import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { joinVoices } from '../../utils/one-voice';

/** Plays one clip at a time for a whole page: provide it there. Rows know theirs by its key, also when built anew. */
@Injectable()
export class VoicePlayer {
  readonly playingAudio = signal<string | null>(null);
  private player?: HTMLAudioElement;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.endPlay());
  }

  /** A second tap on a clip stops it. True when it begins. */
  toggle(key: string, address: string): boolean {
    const isPlaying = this.playingAudio() === key;
    this.endPlay();
    if (isPlaying) return false;
    const player = new Audio(address);
    const end = () => {
      if (this.player === player) this.endPlay();
    };
    player.addEventListener('ended', end);
    player.addEventListener('pause', end);
    player.addEventListener('error', end);
    joinVoices(player);
    this.player = player;
    this.playingAudio.set(key);
    void player.play().catch(end);
    return true;
  }

  endPlay(): void {
    this.player?.pause();
    this.player = undefined;
    this.playingAudio.set(null);
  }
}
