import { Component, computed, DestroyRef, inject, linkedSignal, type OnInit, signal, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { EvenTabsComponent } from '../../components/common/even-tabs/even-tabs.component';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { SlidesComponent } from '../../components/common/slides/slides.component';
import { SearchBoxComponent } from '../../components/search-box/search-box.component';
import { CommonService } from '../../service/common.service';
import type { SearchInputEvent, SearchStatus } from '../../service/event-payloads';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import type { HotWord } from '../../utils/records';
import { SingleRecord } from '../../utils/single-record';
import { SearchInitPage } from './init-page/init-page.page';
import { SearchAllPage } from './search-all/search-all.page';
import { SearchArticlePage } from './search-article/search-article.page';
import { SearchCirclePage } from './search-circle/search-circle.page';
import { SearchInfoPage } from './search-info/search-info.page';
import { SearchUserPage } from './search-user/search-user.page';

/** Typed into the search, it opens the diagnostics of this phone. */
const developerPhrase = '#kq#mnt5813';

/**
 * The search over posts, people, groups and news: a box, and under it either what to begin with or five slides of
 * results. Those pages hear on the bus what the box holds, and tell there which of them should come to the front.
 */
@Component({
  selector: 'app-search',
  imports: [
    EvenTabsComponent,
    IonHeader,
    IonToolbar,
    ListStateComponent,
    SearchAllPage,
    SearchArticlePage,
    SearchBoxComponent,
    SearchCirclePage,
    SearchInfoPage,
    SearchInitPage,
    SearchUserPage,
    SlidesComponent,
    TranslatePipe,
  ],
  templateUrl: './search.page.html',
  styleUrl: './search.page.css',
})
export class SearchPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly box = viewChild.required(SearchBoxComponent);
  private readonly slides = viewChild.required(SlidesComponent);

  protected readonly searchInput = signal('');
  protected readonly tabActive = signal(0);
  private readonly asked = new SingleRecord<HotWord[]>(() => this.http.post('?route=common/general/get_hot_words', {}));
  protected readonly hotWords = computed(() => this.asked.record() ?? []);
  protected readonly hotPlaceHolder = computed(() => this.hotWords()[0]?.title ?? '');
  /** Without them, too, there is something to begin with. */
  protected readonly hotWordsReady = computed(() => this.asked.state() !== 'loading');
  /** The results are built with the first word and stay from then on. */
  protected readonly hasSearched = linkedSignal<string, boolean>({
    source: this.searchInput,
    computation: (text, before) => !!text || !!before?.value,
  });
  protected readonly seen = signal<ReadonlySet<number>>(new Set([0]));

  private searchStatus: SearchStatus = { isBlur: false, index: 0, unsub: false };
  private readonly subscriptions = new Subscription();
  private isFocused = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.subscriptions.unsubscribe());
  }

  ngOnInit(): void {
    this.eventService.setSearchStatus(this.searchStatus);
    this.subscriptions.add(this.eventService.getSearchStatus().subscribe((status) => this.takeStatus(status)));
    this.subscriptions.add(this.eventService.getSearchInput().subscribe((event) => this.takeInput(event)));
    this.asked.load();
  }

  /** Only at first: who comes back from a result wants to see the others. */
  ionViewDidEnter(): void {
    if (this.isFocused) return;
    this.isFocused = true;
    this.box().focus();
    this.common.prepare('topic-detail');
  }

  protected searchonchange(text: string): void {
    this.searchInput.set(text);
    if (text === developerPhrase) this.common.gotoDetail('/develeper');
    this.askSlide();
  }

  protected tabSlide(index: number): void {
    this.bringToFront(index);
    this.eventService.setSearchStatus({ ...this.searchStatus, index });
  }

  /** The page that comes to the front searches the word, unless it already shows its results. */
  protected changeSlide(index: number): void {
    if (index === this.tabActive()) return;
    this.tabActive.set(index);
    this.askSlide();
  }

  protected headerBack(): void {
    this.eventService.setSearchStatus({ ...this.searchStatus, unsub: true });
    this.common.gotoBack('/', { animationDirection: 'back' });
  }

  protected blurBox(): void {
    this.box().blur();
  }

  private bringToFront(index: number): void {
    if (index === this.tabActive()) return;
    this.changeSlide(index);
    this.slides().show(index);
  }

  private askSlide(): void {
    this.eventService.setSearchInput({ index: this.tabActive(), input: this.searchInput() });
  }

  private takeStatus(status: SearchStatus): void {
    if (status.unsub) {
      this.subscriptions.unsubscribe();
      return;
    }
    this.searchStatus = status;
    this.bringToFront(status.index);
    if (status.isBlur) this.box().blur();
  }

  private takeInput({ mode, input }: SearchInputEvent): void {
    if (mode === 'cache') this.searchInput.set(input);
  }
}
