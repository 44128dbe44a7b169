import { Component, computed, ElementRef, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LiveBannerItem } from '../../../../contract/live/course';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { HttpService } from '../../service/http.service';
import { latest, taking } from '../../service/shared-records';
import { loadWhenShown } from '../../service/shown-columns';
import { whenUserChanges } from '../../service/user-changes';
import type { Gesture } from '../../utils/paged-list';
import { SingleRecord } from '../../utils/single-record';
import '../common/areas';
import { LoopSliderComponent } from '../home/loop-slider/loop-slider.component';
import { LongListComponent } from '../long-list/long-list.component';
import { PullComponent } from '../long-list/pull.component';
import { RowOfDirective } from '../long-list/row-of.directive';
import { CourseLists } from './course-lists';
import { LiveCourses } from './live-courses';
import { LiveItemComponent } from './live-item.component';
import { SpeakHintComponent } from './speak-hint.component';

/** What runs or begins soon as slides, the categories, and their courses two by two. It stands in an `ion-content`. */
@Component({
  selector: 'app-live-browser',
  imports: [
    DateFormatPipe,
    GroupedPipe,
    LiveItemComponent,
    LongListComponent,
    LoopSliderComponent,
    PullComponent,
    RowOfDirective,
    SpeakHintComponent,
    TranslatePipe,
  ],
  templateUrl: './live-browser.component.html',
  styleUrl: './live-browser.component.css',
})
export class LiveBrowserComponent {
  protected readonly courses = inject(LiveCourses);
  private readonly http = inject(HttpService);
  private readonly menu = viewChild<ElementRef<HTMLElement>>('menu');
  private readonly grid = viewChild.required<unknown, ElementRef<HTMLElement>>(LongListComponent, { read: ElementRef });
  private readonly hint = viewChild.required(SpeakHintComponent);

  /** Of the column of the home tab that it fills. */
  readonly pageIndex = input<number>();

  protected readonly lists = new CourseLists();
  private readonly slides = new SingleRecord(() =>
    this.http.post('?route=live/course/get_banner', {}).pipe(taking(this.courses.take<LiveBannerItem>)),
  );
  protected readonly items_living = computed(() => this.slides.record() ?? []);
  /** Until the slides have answered their place is kept. */
  protected readonly isWaiting = computed(() => this.slides.state() === 'loading');
  protected readonly latest = latest;
  protected readonly getPosition = (event: MouseEvent, lr: 'l' | 'r') => this.hint().toggle(event, lr);

  constructor() {
    const start = () => {
      this.slides.load();
      this.lists.list().start();
    };
    const [items, state] = [computed(() => this.lists.list().items()), computed(() => this.lists.list().state())];
    loadWhenShown(this.pageIndex, { items, state, start });
    whenUserChanges(() => this.slides.load());
  }

  protected doRefresh(gesture: Gesture): void {
    this.slides.load();
    this.lists.refresh(gesture);
  }

  /** Who has scrolled past the slides sees the chosen courses from their first row on, below the menu. */
  protected async changeCategory(index: number): Promise<void> {
    const [menu, grid] = [this.menu()?.nativeElement, this.grid().nativeElement];
    const view = await menu?.closest('ion-content')?.getScrollElement();
    if (!menu || !view) return;
    // Where the menu would stand if it didn't stick to the top.
    const top = grid.offsetTop - menu.offsetHeight;
    const isBelow = view.scrollTop >= top;
    this.lists.changeCategory(index);
    if (!isBelow) return;
    // A few courses would leave the page too short for it.
    grid.style.minHeight = `${view.clientHeight - menu.offsetHeight}px`;
    setTimeout(() => view.scrollTo({ top }), 50);
  }
}
