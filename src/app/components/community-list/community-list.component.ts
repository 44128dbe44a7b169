import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  contentChild,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  TemplateRef,
} from '@angular/core';
import type { PostEntry } from '../../service/posts/post.service';
import { firstScreenShown } from '../../utils/first-screen';
import type { PagedList } from '../../utils/paged-list';
import { Flight } from '../../utils/thrown';
import { ListStateComponent } from '../common/list-state/list-state.component';
import { ListTailComponent } from '../common/list-tail/list-tail.component';
import { CommunityItemComponent } from '../community/community-item/community-item.component';
import { ListRowComponent } from './list-row.component';
import { keepWindow, likelyHeight, type ListWindow, moveWindow, nowhere } from './list-window';

/** With fewer rows left to build the list asks for the next page. */
const askAhead = 6;
/**
 * A page that failed or brought nothing is asked for again by scrolling, but not at every step of it. The list's end
 * itself moves the screen by a line when it says that it loads.
 */
const askAgainAfter = { time: 1000, way: 100 };

/**
 * A list of posts, however long: only the posts around the screen stand in the document, the others keep their place.
 * It stands in an `ion-content`, asks for the next page by itself and shows the list's faces.
 *   <app-community-list [list]="list" />
 * Lists with rows of their own put a template between the tags: `<ng-template let-entry let-index="index">`.
 */
@Component({
  selector: 'app-community-list',
  imports: [CommunityItemComponent, ListStateComponent, ListTailComponent, ListRowComponent],
  templateUrl: './community-list.component.html',
  styleUrl: './community-list.component.css',
})
export class CommunityListComponent<Entry extends PostEntry> {
  readonly list = input.required<PagedList<Entry>>();

  /** So far down that nothing above the list is near the screen. */
  readonly isFarDown = computed(() => this.window().start > 0);

  protected readonly ownRow = contentChild(TemplateRef);
  protected readonly window = linkedSignal<readonly Entry[], ListWindow>({
    source: () => this.list().items(),
    computation: (items, before) =>
      keepWindow(before?.value ?? nowhere, before?.source ?? [], items, (entry) => this.heightOf(entry)),
  });
  protected readonly rows = computed(() => this.list().items().slice(this.window().start, this.window().end));
  protected readonly below = computed(() => {
    const items = this.list().items();
    let height = 0;
    for (let row = this.window().end; row < items.length; row++) {
      const known = this.heights.get(items[row] as Entry);
      if (!known) break;
      height += known;
    }
    return height;
  });

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly heights = new WeakMap<Entry, number>();
  private scroller?: HTMLElement;
  private readonly flight = new Flight();
  private nextFrame = 0;
  private asked = { at: 0, top: 0, length: -1 };
  private drawn?: readonly Entry[];

  constructor() {
    const end = new AbortController();
    inject(DestroyRef).onDestroy(() => {
      end.abort();
      cancelAnimationFrame(this.nextFrame);
      this.flight.end();
    });
    afterNextRender(() => void this.followScrolling(end.signal));
    afterRenderEffect(() => {
      this.drawn = this.rows();
      if (this.drawn.length) firstScreenShown();
      this.look();
    });
  }

  isScrolled(): boolean {
    return !!this.scroller?.scrollTop;
  }

  private async followScrolling(end: AbortSignal): Promise<void> {
    this.scroller = await this.element.closest('ion-content')?.getScrollElement();
    if (!this.scroller || end.aborted) return;
    this.scroller.addEventListener('scroll', () => this.look(), { passive: true, signal: end });
    // A hidden page has no height; when it comes back, or is turned, the list goes on from where it was.
    const size = new ResizeObserver(() => this.look());
    size.observe(this.scroller);
    size.observe(this.element);
    end.addEventListener('abort', () => size.disconnect());
  }

  private look(): void {
    this.nextFrame ||= requestAnimationFrame(() => {
      this.nextFrame = 0;
      this.move();
    });
  }

  /** First reads what stands where, then changes it: the browser lays the page out once a frame. */
  private move(): void {
    // A busy phone may not have drawn the last step yet; once it has, the list looks again.
    if (this.drawn !== this.rows()) return;
    const screen = this.screen();
    if (!this.scroller || !screen) return this.flight.end();
    if (this.flight.isGoingOn(this.scroller.scrollTop)) this.look();
    const items = this.list().items();
    const before = this.window();
    this.measure(items, before.start);
    const after = moveWindow(before, screen, items.length, (row) => this.heightOf(items[row]));
    if (after !== before) this.window.set(after);
    if (items.length - after.end < askAhead) this.askForMore(items.length, this.scroller.scrollTop);
  }

  private screen() {
    const view = this.scroller?.getBoundingClientRect();
    if (!view?.height || !this.element.offsetWidth) return undefined;
    const top = view.top - this.element.getBoundingClientRect().top;
    return { top, bottom: top + view.height };
  }

  private measure(items: readonly Entry[], start: number): void {
    this.element.querySelectorAll<HTMLElement>(':scope > app-list-row').forEach((row, index) => {
      const entry = items[start + index];
      const height = row.offsetHeight;
      if (entry && height) this.heights.set(entry, height);
    });
  }

  private askForMore(length: number, top: number): void {
    const { asked } = this;
    const isMovedOn = Math.abs(top - asked.top) > askAgainAfter.way && Date.now() - asked.at > askAgainAfter.time;
    if (!length || (asked.length === length && !isMovedOn) || this.list().more() === 'loading') return;
    this.asked = { at: Date.now(), top, length };
    this.list().next();
  }

  private heightOf(entry?: Entry): number {
    return (entry && this.heights.get(entry)) ?? likelyHeight;
  }
}
