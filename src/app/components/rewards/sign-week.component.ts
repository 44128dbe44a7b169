/*
 * Merges the calendar week with the sign-in records of the service into seven day entries, which
 * the template draws as plain cells or as buttons. Nothing is signed here: taps leave as outputs,
 * and the marks change when the service's records do. With buttons, signed and coming days emit
 * their date too, so the receiver has to tell them apart.
 */
import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SignInService } from '../../service/sign-in.service';
import { formatDate, today } from '../../utils/dates';
import { shownLanguage } from '../../utils/shown-language';
import { stored } from '../../utils/stored';
import { IconDirective } from '../common/icon/icon.directive';
import type { IconName } from '../common/icon/icons';

/** Monday to Sunday of the week that the phone is in. */
function datesOfWeek(): Date[] {
  const now = new Date();
  // getDay counts from Sunday as 0, and the shift makes Monday 0 instead: Wednesday gives (3 + 6)
  // % 7 = 2 days back, Sunday (0 + 6) % 7 = 6.
  const monday = now.getDate() - ((now.getDay() + 6) % 7);
  // The day number may fall outside the month, and Date carries it over. If Wednesday is the 1st,
  // monday is -1, which is the last day but one of the month before.
  return Array.from({ length: 7 }, (_, day) => new Date(now.getFullYear(), now.getMonth(), monday + day));
}

interface Day {
  date: string;
  name: string;
  icon: IconName;
  /** What stands there where days can be tapped. */
  label: string;
  isSigned: boolean;
  isToday: boolean;
  /**
   * Past, unsigned, and listed in the sign-in records.
   */
  isMissed: boolean;
  /** He wasn't here yet. */
  isBefore: boolean;
}

/**
 * The week's sign-in: which days are signed, and the button for today. With `canTap` each day is a button instead, and
 * missed ones offer to be made up.
 */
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
      @if (!canTap()) {
        <button class="btn mini" [disabled]="signIn.isSignedToday()" (click)="doSignToday.emit()">
          {{ (signIn.isSignedToday() ? 'ucenter.label.signedToday' : 'ucenter.label.signIn') | translate }}
        </button>
      }
    </div>
    <div class="week">
      @for (day of days(); track day.date) {
        @if (canTap()) {
          <button
            type="button"
            [class.done]="day.isSigned"
            [class.today]="day.isToday"
            [class.missed]="day.isMissed"
            [disabled]="day.isBefore"
            (click)="tapped.emit(day.date)"
          >
            <svg class="i-16" [icon]="day.icon"></svg>{{ day.isBefore ? '' : (day.label | translate)
            }}<small>{{ day.isToday ? ('ucenter.text.today' | translate) : day.name }}</small>
          </button>
        } @else {
          <div [class.done]="day.isSigned" [class.today]="day.isToday">
            <svg class="i-16" [icon]="day.icon"></svg>{{ day.isToday ? ('ucenter.text.today' | translate) : day.name }}
          </div>
        }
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
    .week > * {
      font-size: min(var(--vt-text-badge), 2.9vw);
    }
    .week button {
      min-width: 0;
      padding: 8px 0 6px;
      border-radius: var(--vt-radius);
      background: var(--vt-sunken);
      line-height: var(--vt-lead-badge);
      color: var(--vt-font-color-050);
    }
    .week .done {
      background: var(--vt-coin-soft);
      color: var(--vt-coin);
    }
    .week .today {
      color: var(--vt-coin);
    }
    .week .missed {
      color: var(--vt-accent);
    }
    small {
      display: block;
      font-size: inherit;
      font-weight: var(--vt-weight);
    }
  `,
  host: { class: 'group' },
})
export class SignWeekComponent {
  protected readonly signIn = inject(SignInService);
  protected readonly token = stored('token');
  readonly canTap = input(false, { transform: booleanAttribute });
  readonly doSignToday = output<void>();
  /** The date of a day, "yyyy-MM-dd". */
  readonly tapped = output<string>();

  /** The week isn't known at once. */
  protected readonly signedDays = computed(() => (this.signIn.signintasks().length ? this.signIn.totalsigned() : '–'));
  protected readonly days = computed((): Day[] => {
    const known = this.signIn.signintasks();
    // Days with any other sign_in add an empty array, which flatMap drops, so the set holds signed
    // dates alone.
    const signed = new Set(known.flatMap(({ date, sign_in }) => (sign_in === '1' ? date : [])));
    // Intl takes language tags with a hyphen and throws on an underscore, as in "en_US".
    const name = new Intl.DateTimeFormat(shownLanguage().replace('_', '-'), { weekday: 'short' });
    return datesOfWeek().map((day, place) => {
      const date = formatDate(day, 'yyyy-MM-dd');
      // Comparing dates as text works because year, month and day stand in this order with leading
      // zeros: "2024-09-30" sorts before "2024-10-01".
      const [isSigned, isToday, isPast] = [signed.has(date), date === today(), date < today()];
      // A past day counts as missed only if the records list it. When they begin on Wednesday, an
      // unsigned Tuesday is no miss but lies before his time.
      const isMissed = isPast && !isSigned && known.some((one) => one.date === date);
      // While the records are still empty, this holds for every past day of the week, so those
      // buttons stay disabled until they arrive.
      const isBefore = isPast && !isSigned && !isMissed;
      const isLast = place === 6;
      const open = isLast ? 'gift' : 'coin';
      // The sign for making up appears only where the day can be tapped; otherwise a missed day
      // gets the same dash as one before his time.
      const past = this.canTap() && isMissed ? 'refresh' : 'minus';
      return {
        ...{ date, isSigned, isToday, isMissed, isBefore, name: name.format(day) },
        icon: isSigned ? 'check' : isPast ? past : open,
        label: isLast ? 'task.label.seventhDay' : labelOf({ isSigned, isToday, isMissed }),
      };
    });
  });
}

/**
 * The order matters: today, once signed, must read as signed and not invite another sign-in.
 * Whatever is neither signed, today nor missed counts as upcoming; days before his time land there
 * as well, but the template leaves their label out.
 */
function labelOf({ isSigned, isToday, isMissed }: Pick<Day, 'isSigned' | 'isToday' | 'isMissed'>): string {
  if (isSigned) return 'task.label.signed';
  if (isToday) return 'task.label.signToday';
  return isMissed ? 'task.label.makeUp' : 'task.label.upcoming';
}
