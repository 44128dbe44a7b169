import { computed, inject, Injector, runInInjectionContext, signal } from '@angular/core';
import { tap } from 'rxjs';
import { followUser } from '../../service/follow-user';
import { HttpService } from '../../service/http.service';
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
  /** By name; the first category is the list without one. */
  private readonly lists = new Map<string, PagedList<ShownCourse>>();

  readonly liveCategorys = signal<readonly string[]>([]);
  private readonly chosen = signal('');
  readonly activedCategory = computed(() => this.chosen() || this.liveCategorys()[0]);
  readonly list = signal(this.listOf(''));

  /** False when its courses have yet to come. */
  changeCategory(name: string): boolean {
    const isFirst = name === this.liveCategorys()[0];
    this.chosen.set(isFirst ? '' : name);
    const list = this.listOf(this.chosen());
    const isKnown = list.state() !== 'waiting';
    this.list.set(list);
    if (!isKnown) list.start();
    return isKnown;
  }

  /** The others are asked for anew when they are chosen. */
  refresh(gesture: Gesture): void {
    const present = this.list();
    for (const list of this.lists.values()) if (list !== present) list.clear();
    present.refresh(gesture);
  }

  private listOf(cate_name: string): PagedList<ShownCourse> {
    const known = this.lists.get(cate_name);
    if (known) return known;
    const list = runInInjectionContext(this.injector, () => this.makeList(cate_name));
    this.lists.set(cate_name, list);
    return list;
  }

  private makeList(cate_name: string): PagedList<ShownCourse> {
    const list = new PagedList<ShownCourse>({
      idOf: ({ id }) => id,
      load: (page) =>
        this.http.post('?route=live/course/get', { page, pageSize, cate_name }).pipe(
          tap(({ errcode, extras }) => {
            if (errcode === '0' && extras && !cate_name) this.liveCategorys.set(extras);
          }),
          taking(this.courses.take),
        ),
      arrange: runningFirst,
      refreshDelay: 600,
    });
    followUser(list);
    return list;
  }
}
