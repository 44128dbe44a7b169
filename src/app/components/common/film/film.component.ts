import {
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { inView } from '../../../utils/in-view';
import { quietWhenLeft } from '../../../utils/quiet-when-left';

/** The browser's player costs as much as the rest of the post: it comes when the page around it stands still. */
const settlesAfter = 400;

/**
 * A film with the browser's own buttons. It pauses when its page is left or it is scrolled away.
 *   <app-film [film]="post.video" [poster]="post.images[0]" />
 */
@Component({
  selector: 'app-film',
  template: `
    <video
      #player
      playsinline
      [preload]="isSettled() ? 'metadata' : 'none'"
      [controls]="isSettled()"
      [poster]="poster()"
      [src]="address()"
    ></video>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border-radius: var(--vt-radius);
      background: var(--vt-purse);
    }
    video {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
})
export class FilmComponent {
  readonly film = input.required<string>();
  readonly poster = input('');
  /** Without a cover an early frame stands for the film. */
  protected readonly address = computed(() => this.film() + (this.poster() ? '' : '#t=0.5'));
  protected readonly isSettled = signal(false);
  private readonly player = viewChild.required<ElementRef<HTMLVideoElement>>('player');

  constructor() {
    const settling = setTimeout(() => this.isSettled.set(true), settlesAfter);
    inject(DestroyRef).onDestroy(() => clearTimeout(settling));
    quietWhenLeft();
    const isSeen = inView();
    let wasSeen = false;
    effect(() => {
      const player = this.player().nativeElement;
      if (wasSeen && !isSeen() && document.pictureInPictureElement !== player) player.pause();
      wasSeen = isSeen();
    });
  }

  /** Phones let a film sound only while they handle a tap: call it right there. */
  play(): void {
    void this.player()
      .nativeElement.play()
      .catch(() => undefined);
  }
}
