import { Pipe, type PipeTransform } from '@angular/core';
import { formatDate } from '../utils/dates';
import { DateFormatPipe } from './date-format.pipe';

/** Unix seconds as a date with its time, where the hour matters in every language: "01-17 16:01", "17 Jan 2027 16:01". */
@Pipe({ name: 'momentFormat', pure: false })
export class MomentFormatPipe implements PipeTransform {
  private readonly dates = new DateFormatPipe();

  transform(seconds: number | string): string {
    return `${this.dates.transform(seconds, 'MM-dd')} ${formatDate(new Date(Number(seconds) * 1000), 'hh:mm')}`;
  }
}
