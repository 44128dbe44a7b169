import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  type OnChanges,
  signal,
  type SimpleChanges,
} from '@angular/core';
import { chosenTheme } from '../../../service/theme';
import { IconDirective } from '../icon/icon.directive';
import { VectorAnimationComponent } from '../vector-animation/vector-animation.component';

const animationLasts = 2000;

/** The heart of whatever can be liked. A like that comes while it is on the screen plays; one that was there doesn't. */
@Component({
  selector: 'app-like-animate',
  imports: [IconDirective, VectorAnimationComponent],
  template: `
    @if (showAnimate()) {
      <app-vector-animation [path]="options().path" [loop]="options().loop">
        <svg icon="heart" class="fill"></svg>
      </app-vector-animation>
    } @else if (isLiked()) {
      <svg icon="heart" class="fill"></svg>
    } @else {
      <svg icon="heart" [style]="setColor()"></svg>
    }
  `,
  styles: `
    :host {
      position: relative;
      flex: none;
      display: block;
      width: 20px;
      height: 20px;
    }
    svg {
      display: block;
      width: 18px;
      height: 18px;
      stroke-width: 2;
    }
    .fill {
      color: var(--ion-color-primary);
    }
    app-vector-animation {
      position: absolute;
      right: -91.2px;
      bottom: -91.2px;
      z-index: 1;
      width: 204px;
      height: 204px;
    }
  `,
})
export class LikeAnimateComponent implements OnChanges {
  readonly isLike = input(false);
  /** The name of a colour variable, for the outline. */
  readonly color = input<string | null | undefined>('--vt-font-color-100');
  /** Whoever binds it allows each play; unbound, every like plays. */
  readonly isShowAnimate = input<boolean | 'unset'>('unset');

  protected readonly showAnimate = signal(false);
  protected readonly isLiked = signal(false);
  protected readonly options = signal({ path: '', loop: false });
  protected readonly setColor = computed(() => `color: var(${this.color() || '--vt-font-color-100'})`);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isFirstChange = true;

  ngOnChanges({ isLike }: SimpleChanges): void {
    if (isLike && isLike.previousValue !== isLike.currentValue) {
      const theme = chosenTheme() === 'night' ? 'Night' : 'Day';
      this.options.set({ path: `/assets/animation/heartAnimation${theme}.json`, loop: false });
      this.isLiked.set(this.isLike());
      const mayPlay = !this.isFirstChange && this.isShowAnimate() !== false;
      this.showAnimate.set(this.isLike() && mayPlay);
      if (this.showAnimate()) this.play();
    }
    this.isFirstChange = false;
  }

  /** The animation is larger than the row of a long list that it may stand in. */
  private play(): void {
    const row = this.element.closest('app-list-row');
    row?.classList.add('overflowing');
    setTimeout(() => {
      this.showAnimate.set(false);
      row?.classList.remove('overflowing');
    }, animationLasts);
  }
}
