import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { shownLanguage } from '../../../utils/shown-language';
import { formatDate } from '../../../utils/dates';
import { IconDirective } from '../../common/icon/icon.directive';
import { TabDirective } from '../../common/tab/tab.directive';
import { ImportantSwitchComponent } from '../important-switch/important-switch.component';
import type { CalendarKind } from '../entry/news-entry';
import { type CalendarDay, firstInView, todayIndex } from './day-strip';
import type { EconomicCalendar } from './economic-calendar';

const kinds: { kind: CalendarKind; label: string }[] = [
  { kind: 'data', label: 'news.text.economicData' },
  { kind: 'event', label: 'news.text.financialEvents' },
  { kind: 'holiday', label: 'news.text.holidayForecast' },
];

/** Above the rows of a calendar: the month, the strip of days, the three kinds and the switch for important rows. */
@Component({
  selector: 'app-calendar-head',
  imports: [IconDirective, ImportantSwitchComponent, TabDirective, TranslatePipe],
  templateUrl: './calendar-head.component.html',
  styleUrl: './calendar-head.component.css',
})
export class CalendarHeadComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly days = viewChild.required<ElementRef<HTMLElement>>('days');

  readonly calendar = input.required<EconomicCalendar>();
  readonly switchLabel = input('news.text.look_importance');

  protected readonly kinds = kinds;
  private readonly locale = computed(() => shownLanguage().replace('_', '-'));
  protected readonly contentDate = computed(() => {
    const month = this.calendar().strip.month();
    if (this.locale() !== 'en-US') return formatDate(month, 'yyyy年MM月');
    return month.toLocaleDateString(this.locale(), { month: 'long', year: 'numeric' });
  });

  constructor() {
    afterNextRender(() => {
      // It can be scrolled once it has a size. It loses that under another page, and begins anew when it comes back.
      let before = 0;
      const size = new ResizeObserver(([box]) => {
        const width = box?.contentRect.width ?? 0;
        if (width && !before) this.slideTo(firstInView, 'instant');
        before = width;
      });
      size.observe(this.days().nativeElement);
      this.destroyRef.onDestroy(() => size.disconnect());
    });
    // On a later day the strip is another one, wherever the reader has moved the old one.
    afterRenderEffect(() => {
      this.calendar().strip.dates();
      this.slideTo(firstInView, 'instant');
    });
  }

  protected weekday({ date }: CalendarDay): string {
    return date.toLocaleDateString(this.locale(), { weekday: 'short' });
  }

  protected backToday(): void {
    this.slideTo(firstInView);
    this.calendar().selectMenu(todayIndex);
  }

  protected slideToIndex(direction: -1 | 1): void {
    this.slideTo(this.calendar().strip.slideToIndex(direction));
  }

  private slideTo(index: number, behavior: ScrollBehavior = 'auto'): void {
    const strip = this.days().nativeElement;
    const day = strip.children[index] as HTMLElement | undefined;
    strip.scrollTo({ left: day?.offsetLeft ?? 0, behavior });
  }
}
