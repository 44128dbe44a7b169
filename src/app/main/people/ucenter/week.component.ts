import { Component, computed, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { SignInService } from '../../../service/sign-in.service';
import { formatDate, today } from '../../../utils/dates';
import { shownLanguage } from '../../../utils/shown-language';
import { stored } from '../../../utils/stored';

/** Monday to Sunday of the week that the phone is in. */
function datesOfWeek(): Date[] {
  const now = new Date();
  const monday = now.getDate() - ((now.getDay() + 6) % 7);
  return Array.from({ length: 7 }, (_, day) => new Date(now.getFullYear(), now.getMonth(), monday + day));
}

/** The week's sign-in: which days are signed, and the button for today. */
@Component({
  selector: 'app-sign-week',
  imports: [IconDirective, TranslatePipe],
  template: `
    <div class="row">
      <span class="grow">{{
        token()
          ? ('ucenter.label.signedThisWeek' | translate: { days: signedDays() })
          : ('ucenter.label.signInHint' | translate)
      }}</span>
      <button class="btn mini" [disabled]="signIn.isSignedToday()" (click)="doSignToday.emit()">
        {{ (signIn.isSignedToday() ? 'ucenter.label.signedToday' : 'ucenter.label.signIn') | translate }}
      </button>
    </div>
    <div class="week">
      @for (day of days(); track day.date) {
        <div [class.done]="day.isSigned" [class.today]="day.isToday">
          <svg class="i-16" [icon]="day.icon"></svg>{{ day.isToday ? ('ucenter.text.today' | translate) : day.name }}
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--vt-inset);
    }
    .row {
      min-height: 32px;
      margin-bottom: var(--vt-inset);
      gap: var(--vt-gap);
    }
    /* Seven days share the width of the smallest phone, however large its letters are. */
    .week div {
      font-size: min(var(--vt-text-badge), 2.9vw);
    }
  `,
  host: { class: 'group' },
})
export class SignWeekComponent {
  protected readonly signIn = inject(SignInService);
  protected readonly token = stored('token');
  readonly doSignToday = output<void>();

  /** The week isn't known at once. */
  protected readonly signedDays = computed(() => (this.signIn.signintasks().length ? this.signIn.totalsigned() : '–'));
  protected readonly days = computed(() => {
    const signed = new Set(this.signIn.signintasks().flatMap(({ date, sign_in }) => (sign_in === '1' ? date : [])));
    const name = new Intl.DateTimeFormat(shownLanguage().replace('_', '-'), { weekday: 'short' });
    return datesOfWeek().map((day) => {
      const date = formatDate(day, 'yyyy-MM-dd');
      const [isSigned, isToday] = [signed.has(date), date === today()];
      const icon: IconName = isSigned ? 'check' : date < today() ? 'minus' : 'coin';
      return { date, isSigned, isToday, icon, name: name.format(day) };
    });
  });
}
