import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  contentChildren,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { complete, type Gesture } from '../../utils/paged-list';
import { EvenTabsComponent } from '../common/even-tabs/even-tabs.component';
import { PageBarComponent } from '../common/page-bar/page-bar.component';
import { PullComponent } from '../long-list/pull.component';
import { PulledCover } from './pulled-cover';
import { setBackground } from './set-background';
import { TabListsDirective } from './tab-lists.directive';

/** Where the bar begins to hide the cover, and where it has done so: a short way, for words on half a ground are hard to read. */
const fades = { from: 80, to: 112 };

/**
 * A whole page about somebody or something: a picture behind the bar, what it is about, and lists under tabs that stay in
 * sight. Each list is asked for when its tab is first opened, is pulled to refresh, and goes on from where it was left.
 *   <app-cover-page [title]="group.name" [picture]="group.cover" [labels]="[…]" [(selected)]="tab">
 *     <button bar class="tap">…</button>
 *     <div about>…</div>
 *     <section class="sheet">…</section>
 *     <ng-template [tabLists]="[newest, best]" let-posts><app-post-list [list]="posts" [pull]="false" /></ng-template>
 *     <ng-template [tabLists]="[members]" let-people><app-long-list [list]="people" [pull]="false">…</ng-template>
 *     <button slot="fixed" class="fab">…</button> or an `ion-footer`
 *   </app-cover-page>
 * The page pulls to refresh for all of them, so each list has `[pull]="false"`. A tab without a list takes a `PlainTab`.
 */
@Component({
  selector: 'app-cover-page',
  imports: [EvenTabsComponent, IonContent, IonHeader, NgTemplateOutlet, PageBarComponent, PullComponent],
  templateUrl: './cover-page.component.html',
  styleUrl: './cover-page.component.css',
})
export class CoverPageComponent {
  private readonly injector = inject(Injector);
  private readonly scrolled = viewChild.required(IonContent);
  private readonly header = viewChild.required<unknown, ElementRef<HTMLElement>>('header', { read: ElementRef });
  private readonly cover = viewChild.required<ElementRef<HTMLElement>>('cover');
  private readonly tabs = viewChild<unknown, ElementRef<HTMLElement>>('tabs', { read: ElementRef });
  private readonly ownTabs = contentChildren(TabListsDirective);

  /** Stands in the bar once the cover has gone. */
  readonly title = input('');
  /** What screen readers call the page until it has a title. */
  readonly heard = input('');
  /** The title stands over the cover, too. */
  readonly isTitled = input(false, { transform: booleanAttribute });
  /** The address of the cover; the house has one of its own. */
  readonly picture = input<string | null>();
  /** The same in small, where a page before this one has shown it. */
  readonly thumbnail = input('');
  /** So much of the bar's ground is there when the bar changes over from the cover to the title. */
  readonly pinnedAbove = input(0.99);
  readonly labels = input<readonly string[]>([]);
  /** See the page's bar. */
  readonly otherwise = input<string>();
  /** The lists, for whom they were handed to; others put them between the tags. */
  readonly tabLists = input<readonly TabListsDirective[]>();
  readonly selected = model(0);
  /** The list is about to be refreshed: what stands above it may be, too. */
  readonly pulled = output<void>();

  /** Of the bar's ground. */
  readonly opacity = signal(0);
  readonly isPinned = computed(() => this.opacity() > this.pinnedAbove());

  protected readonly setBackground = setBackground;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly pulledCover = new PulledCover();
  protected readonly allTabs = computed(() =>
    (this.tabLists() ?? this.ownTabs()).flatMap(({ tabLists, template }) =>
      tabLists().map((list, index) => ({ list, index, template })),
    ),
  );
  protected readonly shown = computed(() => this.allTabs()[this.selected()]?.list);
  /** How much of each list has gone under the pinned tabs. */
  private readonly depths = new WeakMap<object, number>();
  private left?: object;
  /** What the page is about comes first, the lists with the next frame: they take longer to draw than all the rest. */
  protected readonly isPainted = signal(false);
  private scroller?: HTMLElement;

  constructor() {
    effect(() => {
      const list = this.shown();
      if (list?.state() === 'waiting') untracked(() => list.start());
    });
    // Before the other list is drawn: the place of this one can still be seen.
    effect(() => {
      const list = this.shown();
      untracked(() => this.keepPlace(list));
    });
    afterNextRender(() => requestAnimationFrame(() => setTimeout(() => this.isPainted.set(true))));
    afterNextRender(async () => (this.scroller = await this.scrolled().getScrollElement()));
    inject(DestroyRef).onDestroy(() => this.pulledCover.stop());
  }

  protected async pull(): Promise<void> {
    const page = await this.scrolled().getScrollElement();
    const cover = this.cover().nativeElement.offsetHeight;
    const gap = () => page.getBoundingClientRect().top - this.element.getBoundingClientRect().top;
    this.pulledCover.pull(() => (gap() / cover) * 100);
  }

  protected refresh(gesture: Gesture): void {
    this.pulled.emit();
    const list = this.shown();
    if (list) list.refresh(gesture);
    else complete(gesture);
  }

  protected logScrolling(event: Event): void {
    const { scrollTop } = (event as CustomEvent<{ scrollTop: number }>).detail;
    this.opacity.set(Math.min(1, Math.max(0, (scrollTop - fades.from) / (fades.to - fades.from))));
  }

  /** While the tabs are pinned, each list goes on from where it was left, whoever chose it. */
  private keepPlace(list: object | undefined): void {
    const { left, scroller } = this;
    const tabs = this.tabs()?.nativeElement;
    this.left = list;
    if (!tabs || !scroller || !left || !list || left === list) return;
    const { top, bottom } = tabs.getBoundingClientRect();
    const arePinned = top < this.header().nativeElement.getBoundingClientRect().bottom + 1;
    const depth = bottom - (tabs.nextElementSibling?.getBoundingClientRect().top ?? 0);
    const place = scroller.scrollTop - depth + (this.depths.get(list) ?? 0);
    this.depths.set(left, depth);
    if (arePinned) afterNextRender(() => (scroller.scrollTop = place), { injector: this.injector });
  }
}
