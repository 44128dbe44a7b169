import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../common/icon/icon.directive';

/** Below a piece of news in full: the way to its poster, and that nothing here is advice. */
@Component({
  selector: 'app-share-note',
  imports: [IconDirective, TranslatePipe],
  template: `
    <p class="offer">{{ 'news.text.share_goodNews' | translate }}</p>
    <button type="button" class="float" [attr.aria-label]="'news.text.share' | translate" (click)="share.emit()">
      <svg icon="share"></svg>
    </button>
    <p class="risk">{{ 'news.text.guaranteesAndCommitments' | translate }}</p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      padding: 24px var(--vt-edge) calc(24px + var(--ion-safe-area-bottom, 0px));
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
      text-align: center;
    }
    .offer {
      display: flex;
      align-items: center;
      gap: 12px;
      margin-bottom: 12px;
    }
    .offer::before,
    .offer::after {
      content: '';
      width: 32px;
      border-top: var(--vt-hair) solid var(--vt-line-strong);
    }
    .float {
      position: static;
    }
    .risk {
      justify-self: stretch;
      margin-top: 24px;
      padding-top: 16px;
      border-top: var(--vt-hair) solid var(--vt-line);
    }
  `,
})
export class ShareNoteComponent {
  readonly share = output<void>();
}
