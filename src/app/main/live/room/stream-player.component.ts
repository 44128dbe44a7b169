import {
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type Hls from 'hls.js';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { FILES_BASE_URL } from '../../../utils/constants';
import { insist } from '../../../utils/insist';

/** The browser's own player has had its chance. */
const patience = 4000;
const againAfter = 3000;

/** Plays a live stream: in the browser's own player, and by a library where that fails. */
@Component({
  selector: 'app-stream-player',
  imports: [IconDirective, TranslatePipe],
  template: `
    <video
      #player
      playsinline
      [muted]="isMuted() || isSilent()"
      (playing)="arrived()"
      (pause)="stopped()"
      (ended)="isOver.emit()"
      (error)="useLibrary()"
    ></video>
    @if (isStopped()) {
      <button type="button" class="btn" (click)="goOn()">
        <svg icon="play" class="i-20"></svg>{{ 'education.button.play' | translate }}
      </button>
    } @else if (isMuted() && !isSilent()) {
      <button type="button" class="btn" (click)="unmute()">
        <svg icon="sound" class="i-20"></svg>{{ 'education.text.soundOn' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
    }
    video {
      display: block;
      width: 100%;
      height: 100%;
    }
    .btn {
      position: absolute;
      inset: auto 0 16px;
      width: fit-content;
      margin: 0 auto;
    }
  `,
  host: { '(document:visibilitychange)': 'comeBack()' },
})
export class StreamPlayerComponent {
  readonly address = input.required<string>();
  /** While the teacher is heard in another way. */
  readonly isSilent = input(false);
  readonly isPaused = input(false);
  readonly moves = output<void>();
  readonly isOver = output<void>();

  /** Browsers let a page sound only after a tap. */
  protected readonly isMuted = signal(false);
  /** The phone has stopped it: for a call, another app, or headphones that were unplugged. */
  protected readonly isStopped = signal(false);
  private readonly player = viewChild.required<ElementRef<HTMLVideoElement>>('player');
  private playing = '';
  private waiting?: ReturnType<typeof setTimeout>;
  private library?: Hls | undefined;

  constructor() {
    effect(() => {
      const address = this.isPaused() ? '' : this.address();
      untracked(() => this.start(address));
    });
    inject(DestroyRef).onDestroy(() => this.start(''));
  }

  protected arrived(): void {
    clearTimeout(this.waiting);
    this.isStopped.set(false);
    this.moves.emit();
  }

  protected stopped(): void {
    this.isStopped.set(!!this.playing && !this.video.ended);
  }

  protected goOn(): void {
    this.start(this.playing);
  }

  protected comeBack(): void {
    if (this.isStopped() && !document.hidden) this.goOn();
  }

  protected unmute(): void {
    this.isMuted.set(false);
    this.video.muted = this.isSilent();
    this.play();
  }

  protected async useLibrary(): Promise<void> {
    clearTimeout(this.waiting);
    const address = this.playing;
    if (!address || this.library) return;
    const { default: Library, ErrorTypes, Events } = await insist(() => import('hls.js/light'), againAfter);
    if (address !== this.playing || this.library || !Library.isSupported()) return;
    const library = new Library();
    library.on(Events.ERROR, (_, { fatal, type }) => {
      if (!fatal) return;
      if (type === ErrorTypes.MEDIA_ERROR) library.recoverMediaError();
      else setTimeout(() => this.library === library && library.loadSource(address), againAfter);
    });
    this.library = library;
    library.loadSource(address);
    library.attachMedia(this.video);
    this.play();
  }

  private get video(): HTMLVideoElement {
    return this.player().nativeElement;
  }

  /** Always at the present moment; "" ends it. */
  private start(address: string): void {
    clearTimeout(this.waiting);
    this.isStopped.set(false);
    this.library?.destroy();
    this.library = undefined;
    this.playing = address && new URL(address, FILES_BASE_URL).href;
    if (!this.playing) {
      this.video.removeAttribute('src');
      this.video.load();
      return;
    }
    this.video.src = this.playing;
    this.waiting = setTimeout(() => void this.useLibrary(), patience);
    this.play();
  }

  private play(): void {
    this.video.play().catch((reason: unknown) => {
      if ((reason as Error).name !== 'NotAllowedError' || this.isMuted()) return;
      this.isMuted.set(true);
      this.video.muted = true;
      this.play();
    });
  }
}
