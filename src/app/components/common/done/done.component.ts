/*
 * Shows a short toast in the middle of its page and takes it away by itself. A call of show()
 * hands a task to showMessage; the task turns a signal on, waits and turns it off again, and the
 * template follows that signal.
 */
import { Component, input, signal } from '@angular/core';
import { showMessage } from '../../../service/short-messages';
import { VectorAnimationComponent } from '../vector-animation/vector-animation.component';
import { IconDirective } from '../icon/icon.directive';

/**
 * In milliseconds, counted from the moment the toast appears.
 */
const lasts = 2000;

/** Says in the middle of a page that something has worked: `<app-done #done [text]="…" />`, then `done.show()`. */
@Component({
  selector: 'app-done',
  imports: [IconDirective, VectorAnimationComponent],
  template: `
    @if (isShown()) {
      <div role="status" class="toast">
        <app-vector-animation path="/assets/animation/successAnimation.json">
          <svg icon="check" class="i-20"></svg>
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
      width: max-content;
      height: max-content;
      margin: auto;
      pointer-events: none;
    }
    app-vector-animation {
      width: 24px;
      height: 24px;
    }
  `,
})
export class DoneComponent {
  readonly text = input.required<string>();
  /**
   * While it is false the toast isn't in the document at all, so the animation is created anew for
   * each showing.
   */
  protected readonly isShown = signal(false);

  show(): void {
    // The task's promise stays open until the toast is hidden again, which tells showMessage how
    // long it takes. Callers of show() don't wait for it.
    void showMessage(async () => {
      this.isShown.set(true);
      await new Promise((resolve) => setTimeout(resolve, lasts));
      this.isShown.set(false);
    });
  }
}
