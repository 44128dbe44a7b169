import { Component, effect, type ElementRef, input, signal, viewChild } from '@angular/core';
import { loadAnimation } from './animation-file';

/**
 * Plays a vector animation in the box that its host gives it. What stands between its tags shows until the animation is
 * there, and stays when it can't be had. The player loads on first use; it is the one that knows no expressions, so an
 * animation can't run code.
 */
@Component({
  selector: 'app-vector-animation',
  template: `
    <div #stage></div>
    @if (!isPlaying()) {
      <ng-content />
    }
  `,
  host: { 'aria-hidden': 'true' },
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      pointer-events: none;
    }
    div {
      position: absolute;
      inset: 0;
    }
  `,
})
export class VectorAnimationComponent {
  readonly path = input.required<string>();
  readonly loop = input(false);

  protected readonly isPlaying = signal(false);
  private readonly stage = viewChild.required<ElementRef<HTMLElement>>('stage');

  constructor() {
    effect((onCleanup) => {
      const showing = new AbortController();
      onCleanup(() => showing.abort());
      void this.play(this.path(), showing.signal);
    });
  }

  private async play(path: string, ended: AbortSignal): Promise<void> {
    this.isPlaying.set(false);
    try {
      const [{ default: lottie }, animationData] = await Promise.all([
        import('lottie-web/build/player/esm/lottie_light.min.js'),
        loadAnimation(path),
      ]);
      if (ended.aborted) return;
      const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
      const container = this.stage().nativeElement;
      const player = lottie.loadAnimation({ container, animationData, loop: this.loop(), autoplay: !isCalm });
      ended.addEventListener('abort', () => player.destroy());
      player.addEventListener('DOMLoaded', () => {
        if (isCalm) player.goToAndStop(player.totalFrames - 1, true);
        this.isPlaying.set(true);
      });
    } catch {
      // What stands between the tags stays.
    }
  }
}
