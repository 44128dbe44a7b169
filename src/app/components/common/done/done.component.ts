import { Component, input, signal } from '@angular/core';
import { VectorAnimationComponent } from '../vector-animation/vector-animation.component';
import { IconDirective } from '../icon/icon.directive';

const lasts = 2000;

/** Says in the middle of a page that something has worked: `<app-done #done [text]="…" />`, then `done.show()`. */
@Component({
  selector: 'app-done',
  imports: [IconDirective, VectorAnimationComponent],
  template: `
    @if (isShown()) {
      <div role="status">
        <app-vector-animation path="/assets/animation/successAnimation.json">
          <svg icon="check"></svg>
        </app-vector-animation>
        {{ text() }}
      </div>
    }
  `,
  styles: `
    div {
      position: absolute;
      inset: 0;
      z-index: 20;
      margin: auto;
      /* WebKit would stretch a grid over the whole page. */
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 4px;
      width: max-content;
      height: max-content;
      padding: 12px 20px 16px;
      border-radius: var(--vt-radius-sheet);
      background: var(--vt-toast);
      color: var(--vt-on-toast);
      pointer-events: none;
    }
    app-vector-animation {
      width: 72px;
      height: 72px;
    }
  `,
})
export class DoneComponent {
  readonly text = input.required<string>();
  protected readonly isShown = signal(false);

  show(): void {
    this.isShown.set(true);
    setTimeout(() => this.isShown.set(false), lasts);
  }
}
