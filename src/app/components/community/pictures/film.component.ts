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
import type { Post } from '../../../service/posts/post.service';
import { inView } from '../../../utils/in-view';
import { quietWhenLeft } from '../../../utils/quiet-when-left';

/** The browser's player costs as much as the rest of the post: it comes when the page around it stands still. */
const settlesAfter = 400;

/** The film of a post, with the browser's own buttons. It pauses when its page is left or it is scrolled away. */
@Component({
  selector: 'app-film',
  template: `
    <video
      #film
      playsinline
      [preload]="isSettled() ? 'metadata' : 'none'"
      [controls]="isSettled()"
      [poster]="post().images[0] ?? ''"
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
  readonly post = input.required<Post>();
  /** Without a cover an early frame stands for the film. */
  protected readonly address = computed(() => this.post().video + (this.post().images[0] ? '' : '#t=0.5'));
  protected readonly isSettled = signal(false);
  private readonly film = viewChild.required<ElementRef<HTMLVideoElement>>('film');

  constructor() {
    const settling = setTimeout(() => this.isSettled.set(true), settlesAfter);
    inject(DestroyRef).onDestroy(() => clearTimeout(settling));
    quietWhenLeft();
    const isSeen = inView();
    let wasSeen = false;
    effect(() => {
      const film = this.film().nativeElement;
      if (wasSeen && !isSeen() && document.pictureInPictureElement !== film) film.pause();
      wasSeen = isSeen();
    });
  }

  /** Phones let a film sound only while they handle a tap: call it right there. */
  play(): void {
    void this.film()
      .nativeElement.play()
      .catch(() => undefined);
  }
}
