import { afterNextRender, Component, signal } from '@angular/core';
import { LikeAnimateComponent } from '../../common/like-animate/like-animate.component';

/** The heart of a card while its like plays. It stands there only then, over the quiet one. */
@Component({
  selector: 'app-heart',
  imports: [LikeAnimateComponent],
  template: '<app-like-animate [isLike]="isLike()" color="--vt-font-color-050" />',
  styles: ':host { position: absolute; left: 8px; }',
})
export class HeartComponent {
  protected readonly isLike = signal(false);

  constructor() {
    afterNextRender(() => this.isLike.set(true));
  }
}
