/*
 * Takes the label that CommonService makes for a time and, when the shown language is en_US, swaps
 * its Chinese day words and dates for English ones.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { shownLanguage } from '../../utils/shown-language';

const months = new Intl.DateTimeFormat('en-GB', { month: 'short', day: 'numeric' });
const withYear = new Intl.DateTimeFormat('en-GB', { month: 'short', day: 'numeric', year: 'numeric' });

/** The time of a message as chats write it, in the reader's language. */
@Pipe({ name: 'chatTime', pure: false })
export class ChatTimePipe implements PipeTransform {
  private readonly common = inject(CommonService);

  transform(time: string | number): string {
    if (!time) return '';
    const label = this.common.getTimeOffset(time);
    // Other languages keep the label, with a space after a leading 昨天 or 前天.
    if (shownLanguage() !== 'en_US') return label.replace(/^(昨天|前天)/, '$1 ');
    // "3月5日" becomes "5 Mar". A missing year counts as 2000, a leap year, so 2月29日 doesn't roll
    // over into March.
    return label
      .replace('昨天', `${this.common.getLangByPath('chat.time.yesterday')} `)
      .replace('前天', `${this.common.getLangByPath('chat.time.dayBefore')} `)
      .replace(/^(?:(\d+)年)?(\d+)月(\d+)日$/, (_, year: string | undefined, month: string, day: string) =>
        (year ? withYear : months).format(new Date(Number(year ?? 2000), Number(month) - 1, Number(day))),
      );
  }
}
