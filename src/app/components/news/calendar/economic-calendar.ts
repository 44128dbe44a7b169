import { computed, DestroyRef, inject, signal } from '@angular/core';
import { type Observable, Subscription } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { NewsSocket } from '../../../service/news-socket';
import { whenOnline } from '../../../utils/coming-back';
import type { ListFace } from '../../common/list-state/list-state.component';
import {
  type CalendarEntry,
  calendarEntry,
  type CalendarKind,
  type CalendarRecord,
  isImportant,
} from '../entry/news-entry';
import { whenFigureComes } from '../figures';
import { DayStrip, todayIndex } from './day-strip';

/** Rows with the question that they answer. */
interface Answered {
  day: string;
  kind: CalendarKind;
  rows: readonly CalendarEntry[];
}

const wholeDay = { page: 1, pageSize: 200 };

/** One day of the economic calendar, of one kind. `<app-calendar-head [calendar]="calendar" />` chooses both. */
export class EconomicCalendar {
  readonly strip: DayStrip;
  readonly kind = signal<CalendarKind>('data');
  private readonly onlyImportant = signal<readonly CalendarKind[]>([]);
  readonly isOnlyImportant = computed(() => this.onlyImportant().includes(this.kind()));
  /** Goes up with each change of the day, the kind or the switch. */
  readonly changes = signal(0);

  private readonly answered = signal<Answered | undefined>(undefined);
  readonly rows = computed(() => {
    const rows = this.answered()?.rows ?? [];
    return this.isOnlyImportant() ? rows.filter(isImportant) : rows;
  });
  private readonly asking = signal<'loading' | 'shown' | 'failed'>('loading');
  /** A day whose rows are all hidden by the switch is not empty. */
  readonly state = computed<ListFace>(() => {
    if (this.answered()?.rows.length) return 'shown';
    return this.asking() === 'shown' ? 'empty' : this.asking();
  });
  /** The rows are those of before, until the answer is there. */
  readonly isOld = computed(() => this.asking() === 'loading' && !this.isAnswered());

  private readonly news = inject(NewsSocket);
  private question = Subscription.EMPTY;

  constructor(options: { startsAgain?: boolean } = {}) {
    this.strip = new DayStrip(options);
    inject(DestroyRef).onDestroy(() => this.question.unsubscribe());
    whenOnline(() => this.asking() === 'failed' && this.load());
    whenFigureComes(() => this.kind() === 'data' && this.strip.activeIndex() === todayIndex && this.load());
  }

  selectMenu(index: number): void {
    this.strip.select(index);
    this.change();
    this.load();
  }

  selectCalendarType(kind: CalendarKind): void {
    this.kind.set(kind);
    this.change();
    this.load();
  }

  toggle(): void {
    const kind = this.kind();
    this.onlyImportant.update((kinds) =>
      kinds.includes(kind) ? kinds.filter((one) => one !== kind) : [...kinds, kind],
    );
    this.change();
  }

  takeOverToday(): void {
    if (!this.strip.takeOverToday()) return;
    this.change();
    this.load();
  }

  load(): void {
    const [day, kind] = [this.strip.day(), this.kind()];
    this.strip.select(this.strip.activeIndex());
    this.question.unsubscribe();
    this.asking.set('loading');
    this.question = this.ask(day, kind).subscribe({
      next: ({ data }) => {
        this.answered.set({ day, kind, rows: (data ?? []).map((row) => calendarEntry(row, kind)) });
        this.asking.set('shown');
      },
      error: () => {
        if (!this.isAnswered()) this.answered.set(undefined);
        this.asking.set('failed');
      },
    });
  }

  private ask(day: string, kind: CalendarKind): Observable<ApiResponse<CalendarRecord[]>> {
    if (kind === 'data') return this.news.load('get_economic_calendar', { ...wholeDay, PUBLISH_TIME: day });
    return this.news.load('get_economic_event', { ...wholeDay, EVENT_TIME: day, TYPE: kind });
  }

  private isAnswered(): boolean {
    const answered = this.answered();
    return answered?.day === this.strip.day() && answered.kind === this.kind();
  }

  private change(): void {
    this.changes.update((count) => count + 1);
  }
}
