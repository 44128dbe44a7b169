import {
  afterNextRender,
  Component,
  computed,
  effect,
  inject,
  Injector,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { columnPages } from '../../../app.columns';
import { SlidesComponent } from '../../../components/common/slides/slides.component';
import { defaultMenus, storedMenus } from '../../../components/home/menus';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { UcenterService } from '../../../service/ucenter.service';
import { afterFirstScreen, isTimeFor } from '../../../utils/first-screen';
import { inView } from '../../../utils/in-view';
import { listening } from '../../../utils/listening';
import type { HomeColumn } from '../../../utils/records';
import { storage } from '../../../utils/storage';
import { ColumnStripComponent } from './column-strip/column-strip.component';
import { ColumnComponent } from './column.component';
import { HomeBadges } from './home-badges';
import { HomeHeadComponent } from './home-head/home-head.component';
import { ImportantMessageComponent } from './important-message/important-message.component';

/** Pages that stand in for a column which the user has taken away. */
const pagesOfColumns: Record<string, string | undefined> = {
  'flash-news': 'community/flash-new',
  essence: 'community/essence',
};

/** The first tab: a strip of columns over one page for each of them. */
@Component({
  selector: 'app-home',
  imports: [
    ColumnComponent,
    ColumnStripComponent,
    HomeHeadComponent,
    ImportantMessageComponent,
    SlidesComponent,
    TranslatePipe,
  ],
  providers: [HomeBadges],
  templateUrl: './home.page.html',
  styleUrl: './home.page.css',
})
export class HomePage {
  private readonly badges = inject(HomeBadges);
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly injector = inject(Injector);
  private readonly listen = listening();
  private readonly ucenterService = inject(UcenterService);
  private readonly columns = viewChild.required(SlidesComponent);

  protected readonly isTimeFor = isTimeFor;
  protected readonly menus = signal<readonly HomeColumn[]>([]);
  protected readonly activeIndex = signal(0);
  /** Columns that have been on the screen, be it in part. */
  protected readonly seen = signal<ReadonlySet<number>>(new Set([0]));
  /** A column's page knows its position, so another position means another page. */
  protected readonly places = computed(() =>
    this.menus().map((column, index) => ({ column, key: `${index} ${column.module} ${column.code}` })),
  );
  private readonly isSeen = inView();
  /** A column asked for while another page was in front. */
  private readonly wantedCode = signal('');

  constructor() {
    const query = inject(ActivatedRoute).snapshot.queryParams as Record<string, string>;
    if (query['mode'] === 'multiple') this.startEmbedded(query);
    else this.init();
    this.vtOnListenEvent();
    effect(() => {
      const code = this.wantedCode();
      if (!code || !this.isSeen()) return;
      this.wantedCode.set('');
      untracked(() => this.gotoRootByNum(code));
    });
  }

  protected selectMenu(index: number): void {
    this.columns().show(index);
  }

  /** A column counts as shown once it has come to rest. */
  protected changeSlide(index: number): void {
    if (index === this.activeIndex()) return;
    this.badges.articleCount();
    this.announce(index);
  }

  private startEmbedded(query: Record<string, string>): void {
    const secrets = ['institution_sign', 'phone_number', 'phone_number_d'];
    const shown = Object.entries(query).map(([name, value]) => [name, secrets.includes(name) ? '***' : value]);
    storage.write('develeper_multipleUrlParam', Object.fromEntries(shown) as Record<string, string>);
    void this.ucenterService.authorization(query, () => this.init());
  }

  private init(): void {
    this.menus.set(storedMenus());
    void afterFirstScreen().then(() => this.badges.articleCount());
    void this.fetchColumns();
  }

  /** What the other columns are made of is here before a reader taps them. It comes after all else, piece by piece. */
  private async fetchColumns(): Promise<void> {
    await afterFirstScreen();
    for (const { page } of this.menus()) {
      await afterFirstScreen();
      await columnPages[page]?.().catch(() => undefined);
    }
  }

  /** The column pages load when they hear that they are in front. */
  private announce(activeIndex: number): void {
    this.activeIndex.set(activeIndex);
    this.eventService.setActiveIndexOfHome({ code: '0', msg: 'success', activeIndex, method: 'change' });
  }

  /** Puts other columns in place, and shows the one at the index. */
  private replaceMenus(menus: readonly HomeColumn[], index: number): void {
    this.seen.set(new Set([index]));
    this.menus.set(menus);
    this.announce(index);
    afterNextRender(() => this.columns().show(index, { isAtOnce: true }), { injector: this.injector });
  }

  private gotoRootByNum(code: string): void {
    const index = this.menus().findIndex((column) => column.code === code);
    const page = pagesOfColumns[code];
    if (index >= 0) this.selectMenu(index);
    else if (page) this.common.gotoDetail(page, null, { fullscreen: true });
  }

  private vtOnListenEvent(): void {
    // What the stored columns say already need not be heard again.
    this.listen(this.eventService.nextEditColunms(), ({ code, data }) => {
      // Whoever has left a circle that was no column comes back to where he was.
      const isSame = JSON.stringify(data) === JSON.stringify(this.menus());
      if (code === '0' && data && !isSame) this.replaceMenus(data, 0);
    });
    this.listen(this.eventService.nextLoginEvent(), ({ code, uid }) => {
      const lastUid = storage.read('last_uid');
      if (code === 'login' && uid && lastUid && lastUid !== uid) this.restoreMenus();
    });
    this.listen(this.eventService.nextAuthorize(), ({ type }) => {
      if (type === 'logout') this.restoreMenus();
    });
    this.listen(this.eventService.getTakeEvent(), ({ code, page, type, data }) => {
      const isMeant = String(code) === '0' && page === 'home' && type === 'root' && data?.code;
      if (isMeant) this.wantedCode.set(data.code ?? '');
    });
  }

  private restoreMenus(): void {
    const menus = defaultMenus();
    this.replaceMenus(menus, Math.min(this.activeIndex(), menus.length - 1));
  }
}
