import { Component, input, output } from '@angular/core';

/**
 * The content of a small dialog, opened with the class `modal-notice`: a text and two equal buttons.
 *   <app-two-ways [text]="…" [no]="…" [yes]="…" (refused)="…" (agreed)="…" />
 */
@Component({
  selector: 'app-two-ways',
  template: `
    @if (text()) {
      <h2 hidden>{{ text() }}</h2>
    }
    <p>{{ text() }}<ng-content /></p>
    <div class="ways">
      @if (no()) {
        <button type="button" class="btn plain" [disabled]="isSending()" (click)="refused.emit()">{{ no() }}</button>
      }
      <button type="button" class="btn" [disabled]="isSending()" (click)="agreed.emit()">
        @if (isSending()) {
          <i class="spin"></i>
        }
        {{ yes() }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: 28px 20px 20px;
      text-align: center;
    }
    .ways {
      display: flex;
      gap: 12px;
      margin-top: 24px;
    }
    .btn {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class TwoWaysComponent {
  readonly text = input.required<string>();
  /** Without it there is one button, for what needs no answer. */
  readonly no = input('');
  readonly yes = input.required<string>();
  readonly isSending = input(false);
  readonly refused = output<void>();
  readonly agreed = output<void>();
}
