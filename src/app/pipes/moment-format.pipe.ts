import { Pipe, type PipeTransform } from '@angular/core';
import { formatDate } from '../utils/dates';
import { shownLanguage } from '../utils/shown-language';
import { DateFormatPipe } from './date-format.pipe';

/**
 * Unix seconds as a date with its time, where the hour matters in every language: "01-17 16:01", or another pattern; and
 * "17 Jan 2027 16:01".
 */
@Pipe({ name: 'momentFormat', pure: false })
export class MomentFormatPipe implements PipeTransform {
  private readonly dates = new DateFormatPipe();

  transform(seconds: number | string, pattern = 'MM-dd hh:mm'): string {
    const text = this.dates.transform(seconds, pattern);
    return shownLanguage() === 'en_US' ? `${text} ${formatDate(new Date(Number(seconds) * 1000), 'hh:mm')}` : text;
  }
}
