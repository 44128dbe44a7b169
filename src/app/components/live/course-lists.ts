import { inject, Injector, runInInjectionContext, signal } from '@angular/core';
import { tap } from 'rxjs';
import { followUser } from '../../service/follow-user';
import { HttpService } from '../../service/http.service';
import { whenLanguageChanges } from '../../service/language-changes';
import { taking } from '../../service/shared-records';
import { type Gesture, PagedList } from '../../utils/paged-list';
import { isStreaming, LiveCourses, type ShownCourse } from './live-courses';

const pageSize = 20;

/** Whatever the server's order: those that run stand first. */
const runningFirst = (courses: ShownCourse[]): ShownCourse[] => [
  ...courses.filter((course) => isStreaming(course) === 0),
  ...courses.filter((course) => isStreaming(course) !== 0),
];

/** The live courses of each category, a list each: one that was seen before is there at once. Made in a field. */
export class CourseLists {
  private readonly courses = inject(LiveCourses);
  private readonly http = inject(HttpService);
  private readonly injector = inject(Injector);
  /** By their places in the menu. The first one has the courses of all. */
  private readonly lists = new Map<number, PagedList<ShownCourse>>();

  readonly liveCategorys = signal<readonly string[]>([]);
  readonly activedCategoryIndex = signal(0);
  readonly list = signal(this.listOf(0));

  constructor() {
    // The server names the categories.
    whenLanguageChanges(() => this.listOf(0).renew());
  }

  changeCategory(index: number): void {
    const list = this.listOf(index);
    this.activedCategoryIndex.set(index);
    this.list.set(list);
    if (list.state() === 'waiting') list.start();
  }

  /** The others are asked for anew when they are chosen. */
  refresh(gesture: Gesture): void {
    const present = this.list();
    for (const list of this.lists.values()) if (list !== present) list.clear();
    present.refresh(gesture);
  }

  private listOf(index: number): PagedList<ShownCourse> {
    const known = this.lists.get(index);
    if (known) return known;
    const list = runInInjectionContext(this.injector, () => this.makeList(index));
    this.lists.set(index, list);
    return list;
  }

  private makeList(index: number): PagedList<ShownCourse> {
    const list = new PagedList<ShownCourse>({
      idOf: ({ id }) => id,
      load: (page) => {
        const cate_name = index ? (this.liveCategorys()[index] ?? '') : '';
        return this.http.post('?route=live/course/get', { page, pageSize, cate_name }).pipe(
          tap(({ errcode, extras }) => errcode === '0' && extras && !index && this.liveCategorys.set(extras)),
          taking(this.courses.take),
        );
      },
      arrange: runningFirst,
      refreshDelay: 600,
    });
    followUser(list);
    return list;
  }
}
