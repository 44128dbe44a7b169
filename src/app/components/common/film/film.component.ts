import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { whenOnline } from '../../../utils/coming-back';
import { fillScreenSideways } from '../../../utils/fill-screen';
import { inView } from '../../../utils/in-view';
import { loadAgain } from '../../../utils/load-again';
import { quietWhenLeft } from '../../../utils/quiet-when-left';
import { IconDirective } from '../icon/icon.directive';

/** The browser's player costs as much as the rest of the post: it comes when the page around it stands still. */
const settlesAfter = 400;

/**
 * A film: its picture with one round button, and the browser's own ones once it plays. It pauses when its page is left or
 * it is scrolled away, fills the screen of a phone that is held sideways, and offers another try when it can't be loaded.
 *   <app-film [film]="post.video" [poster]="post.images[0]" />
 */
@Component({
  selector: 'app-film',
  imports: [IconDirective, TranslatePipe],
  template: `
    <div #frame class="frame">
      <video
        #player
        playsinline
        [preload]="isSettled() && !isInList() ? 'metadata' : 'none'"
        [controls]="isBegun() && isSettled()"
        [poster]="poster()"
        [src]="address()"
        (play)="isBegun.set(true)"
        (error)="isBroken.set(true)"
      >
        Sorry, your browser doesn't support embedded videos.
      </video>
      @if (isBroken()) {
        <div class="over" role="alert">
          {{ 'common.tips.loadFailed' | translate }}
          <button type="button" class="btn mini" (click)="again()">{{ 'common.button.retry' | translate }}</button>
        </div>
      } @else if (!isBegun()) {
        <button type="button" class="start" [attr.aria-label]="'community.text.video' | translate" (click)="play()">
          <span class="play"><svg icon="play" class="fill"></svg></span>
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      overflow: hidden;
      border-radius: var(--vt-radius);
      background: var(--vt-purse);
    }
    .frame,
    video {
      display: block;
      width: 100%;
      height: 100%;
    }
    video:not([controls]) {
      object-fit: cover;
      opacity: var(--vt-picture-dim);
    }
    .frame:popover-open {
      width: 100vw;
      height: 100dvh;
      max-width: none;
      max-height: none;
      padding: 0;
      border: 0;
      background: var(--vt-purse);
    }
    .start,
    .over {
      position: absolute;
      inset: 0;
      width: 100%;
    }
    .over {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: 12px;
      background: var(--vt-purse);
      color: var(--vt-on-picture);
    }
  `,
})
export class FilmComponent {
  readonly film = input.required<string>();
  readonly poster = input('');
  /** One of many: nothing of it is fetched before it's played. */
  readonly isInList = input(false, { transform: booleanAttribute });
  /** Without a cover an early frame stands for the film. */
  protected readonly address = computed(() => this.film() + (this.poster() ? '' : '#t=0.5'));
  protected readonly isSettled = signal(false);
  /** Of the present address alone. */
  protected readonly isBroken = linkedSignal({ source: this.address, computation: () => false });
  /** Somebody watches it. */
  protected readonly isBegun = linkedSignal({ source: this.film, computation: () => false });
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private readonly player = viewChild.required<ElementRef<HTMLVideoElement>>('player');

  constructor() {
    const settling = setTimeout(() => this.isSettled.set(true), settlesAfter);
    inject(DestroyRef).onDestroy(() => clearTimeout(settling));
    quietWhenLeft();
    whenOnline(() => this.isBroken() && this.load());
    const isSeen = inView();
    let wasSeen = false;
    effect(() => {
      const player = this.player().nativeElement;
      if (wasSeen && !isSeen() && document.pictureInPictureElement !== player) player.pause();
      wasSeen = isSeen();
    });
    fillScreenSideways(this.frame, () => isSeen() && this.isBegun());
  }

  /** Phones let a film sound only while they handle a tap: call it right there. */
  play(): void {
    this.isBegun.set(true);
    void this.player()
      .nativeElement.play()
      .catch(() => undefined);
  }

  protected again(): void {
    this.load();
    this.play();
  }

  private load(): void {
    this.isBroken.set(false);
    loadAgain(this.player().nativeElement);
  }
}
