import { Pipe, type PipeTransform } from '@angular/core';
import { timeAgo } from '../utils/relative-time';

/** "5 minutes ago", as it was when somebody last came to look. */
@Pipe({ name: 'myDateTime', pure: false })
export class MyDateTimePipe implements PipeTransform {
  transform(seconds: number | string | null | undefined): string {
    return timeAgo(seconds) ?? '';
  }
}
