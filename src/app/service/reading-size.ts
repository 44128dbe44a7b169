import { inject, type Signal, signal } from '@angular/core';
import { listening } from '../utils/listening';
import { storedReadingSize } from '../utils/reading-size';
import { EventService } from './event.service';

/** The reader's own text size on a detail page, which follows his choice: `[class]="'read-' + detailFontSize()"`. */
export function readingSize(): Signal<string> {
  const size = signal(storedReadingSize());
  listening()(inject(EventService).getArticleFontSize(), ({ code, data }) => {
    if (code === '0' && data) size.set(data.size);
  });
  return size;
}
