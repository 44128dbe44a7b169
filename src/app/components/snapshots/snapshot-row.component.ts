/*
 * Wraps whatever the parent puts inside in a button that acts as a radio. It keeps no choice of
 * its own: a click is only reported, and the frame and tick follow once the parent sets isChosen.
 * The ground is resolved on the host, before the button gives --vt-sunken a new value for its
 * content; read directly in the button, it would be the new one.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { IconDirective } from '../common/icon/icon.directive';

/** A record that can be chosen to become a picture: a card of its own, framed and ticked when it is the chosen one. */
@Component({
  selector: 'app-snapshot-row',
  imports: [IconDirective],
  template: `
    <button type="button" role="radio" [class.on]="isChosen()" [attr.aria-checked]="isChosen()" (click)="chosen.emit()">
      <ng-content />
      @if (isChosen()) {
        <span class="tick on"><svg icon="check" class="i-12"></svg></span>
      }
    </button>
  `,
  styles: `
    :host {
      --ground: var(--vt-sunken);
      display: block;
      padding: 4px var(--vt-edge);
    }
    button {
      position: relative;
      display: block;
      width: 100%;
      padding: 12px;
      border-radius: var(--vt-radius-card);
      background: var(--ground);
      text-align: start;
      /* Figures inside are sunk into the card's own ground. */
      --vt-sunken: var(--vt-card);
    }
    button:active {
      opacity: 0.7;
    }
    .on:not(.tick) {
      box-shadow: inset 0 0 0 1.5px var(--vt-accent-fill);
    }
    .tick {
      position: absolute;
      top: 8px;
      right: 8px;
    }
  `,
})
export class SnapshotRowComponent {
  /**
   * The bare attribute in a template counts as true.
   */
  readonly isChosen = input(false, { transform: booleanAttribute });
  readonly chosen = output<void>();
}
