import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formatDate } from '../utils/dates';

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** Unix seconds as a date. English has one form of its own, whatever the pattern. */
@Pipe({ name: 'dateFormat', pure: false })
export class DateFormatPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(seconds: number | string | null | undefined, pattern = 'yyyy-MM-dd'): string {
    if (!seconds || !Number.isFinite(Number(seconds))) return '';
    const date = new Date(Number(seconds) * 1000);
    if (this.translate.getCurrentLang() !== 'en_US') return formatDate(date, pattern);
    return `${formatDate(date, 'dd')} ${months[date.getMonth()]} ${date.getFullYear()}`;
  }
}
