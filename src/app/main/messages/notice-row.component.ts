import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateFormatPipe } from '../../pipes/date-format.pipe';

/**
 * The frame of a notice: a face, what happened, when, and a dot while it is unread.
 *   <app-notice-row [time]="notice.addtime" [isUnread]="…"><app-user-avatar face … /><p class="what">…</p></app-notice-row>
 */
@Component({
  selector: 'app-notice-row',
  imports: [DateFormatPipe, TranslatePipe],
  template: `
    <ng-content select="[face]" />
    <div class="grow">
      <ng-content />
      <div class="when num">{{ time() | dateFormat: (exact() ? 'yyyy-MM-dd hh:mm:ss' : 'MM-dd hh:mm') }}</div>
    </div>
    @if (isUnread()) {
      <i class="dot" role="img" [attr.aria-label]="'ucenter.label.unread' | translate"></i>
    }
  `,
  host: { class: 'rest-it' },
})
export class NoticeRowComponent {
  /** Unix seconds; "" for a notice that says nothing. */
  readonly time = input.required<string>();
  /** With the year and the seconds. */
  readonly exact = input(false, { transform: booleanAttribute });
  readonly isUnread = input(false);
}
