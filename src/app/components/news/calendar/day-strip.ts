import { computed, signal } from '@angular/core';
import { formatDate } from '../../../utils/dates';

export interface CalendarDay {
  date: Date;
  /** Year, month from 0, day of the month, day of the week from Sunday. */
  y: number;
  m: number;
  d: number;
  w: number;
  today: boolean;
}

/** Days on either side of today. */
const around = 30;
/** Which day is the first in view, so that today is the fourth. */
export const firstInView = 27;
/** What an arrow moves the strip by, at first and then, and how many days stand in view. */
const steps = { first: 4, then: 7 };

/** By the calendar, not by 24 hours: the night in which clocks change is longer or shorter. */
export function generateDates(now = new Date()): CalendarDay[] {
  return Array.from({ length: 2 * around + 1 }, (_, index) => {
    const date = new Date(now.getFullYear(), now.getMonth(), now.getDate() + index - around);
    const [y, m, d, w] = [date.getFullYear(), date.getMonth(), date.getDate(), date.getDay()];
    return { date, y, m, d, w, today: index === around };
  });
}

/** 61 days around today, of which one is selected, and how far the arrows have moved them. */
export class DayStrip {
  readonly dates = signal(generateDates());
  readonly activeIndex = signal(around);
  /** Set by the arrows. */
  private readonly slideIndex = signal<number | undefined>(undefined);
  /** A day of the month that is named above the strip: after an arrow that of the strip, else that of the selected day. */
  private readonly named = signal(around);
  readonly month = computed(() => (this.dates()[this.named()] as CalendarDay).date);
  /** "yyyy-MM-dd" */
  readonly day = computed(() => formatDate((this.dates()[this.activeIndex()] as CalendarDay).date, 'yyyy-MM-dd'));

  /** With `startsAgain` the arrows begin at the selected day once the strip has come back to its start. */
  constructor(private readonly options: { startsAgain?: boolean } = {}) {}

  select(index: number): void {
    this.activeIndex.set(index);
    this.named.set(index);
  }

  /** Gives the day that is to be the first in view. */
  slideToIndex(direction: -1 | 1): number {
    const last = this.dates().length - 1;
    const before = this.slideIndex();
    const isFirst = before === undefined || (!before && this.options.startsAgain);
    const moved = isFirst ? this.activeIndex() + steps.first * direction : before + steps.then * direction;
    const index = Math.max(0, Math.min(last, moved));
    this.slideIndex.set(index);
    const isAtStart = !index && this.options.startsAgain;
    this.named.set(isAtStart ? this.activeIndex() : Math.min(last, index + steps.then));
    return index;
  }

  /** False while today is still the day on which the strip was made. */
  takeOverToday(): boolean {
    const dates = generateDates();
    if (dates[around]?.date.getTime() === this.dates()[around]?.date.getTime()) return false;
    this.dates.set(dates);
    this.slideIndex.set(undefined);
    this.select(around);
    return true;
  }
}

export const todayIndex = around;
