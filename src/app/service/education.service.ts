import { inject, Injectable } from '@angular/core';
import type { CollectEvent } from './event-payloads';
import { EventService } from './event.service';
import { HttpService } from './http.service';

/** Keeps courses without a word: whoever shows one hears of it once the server has agreed. */
@Injectable({ providedIn: 'root' })
export class EducationService {
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);

  doCollect(course_id: string, done?: () => void): void {
    this.change('edu/course/collect', 'collect', course_id, done);
  }

  cancelCollect(course_id: string, done?: () => void): void {
    this.change('edu/course/uncollect', 'cancel_collect', course_id, done);
  }

  private change(
    route: 'edu/course/collect' | 'edu/course/uncollect',
    method: CollectEvent['method'],
    course_id: string,
    done?: () => void,
  ): void {
    this.http.post(`?route=${route}`, { course_id }).subscribe({
      next: ({ errcode }) => {
        if (errcode !== '0') return;
        this.events.setCollect({ code: '0', msg: 'success', module: 'course', method, aid: course_id });
        done?.();
      },
      error: () => undefined,
    });
  }
}
