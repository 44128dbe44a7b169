import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import type { ChartSource } from '../../components/market-chart/chart-datafeed';
import { chartLibrary, ChartWidget } from '../../components/market-chart/chart-widget';
import { framedChart } from '../../components/market-chart/framed-chart';
import { changeSince, type MarketChoice, markets, periodLabels, periods } from '../../components/market-chart/markets';
import { TradingSelectSymbolPage } from '../../components/market-chart/trading-select-symbol.page';
import { Capture } from '../../components/snapshots/capture';
import { CommonService } from '../../service/common.service';
import type { DialogAnswer } from '../../service/common-dialogs';
import { KlineSocket } from '../../service/kline-socket';
import { listening } from '../../utils/listening';

const day = 86_400;
/** How far back a chart goes, and the days among which yesterday's last price is. */
const history = 35 * day;
const lately = 4 * day;
/** Milliseconds until the reader is told that nothing comes. */
const patience = 10_000;

const now = () => Math.floor(Date.now() / 1000);

/**
 * A live chart of gold or silver, of which an author takes a picture for his article. Closes with its address: `{ url }`.
 */
@Component({
  selector: 'app-trading-view-img',
  imports: [IconDirective, IonContent, IonFooter, IonHeader, ListStateComponent, PageBarComponent, TranslatePipe],
  providers: [KlineSocket],
  templateUrl: './trading-view-img.page.html',
  styleUrl: './trading-view-img.page.css',
})
export class TradingViewImgPage {
  private readonly common = inject(CommonService);
  private readonly socket = inject(KlineSocket);
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  readonly _symbol = input('LLG');

  protected readonly market = linkedSignal<MarketChoice>(
    () => markets.find(({ symbol }) => symbol === this._symbol()) ?? markets[0],
  );
  protected readonly symbolOfName = computed(() => this.market().name);
  protected readonly periods = periods;
  protected readonly periodLabels = periodLabels;
  protected readonly period = signal<(typeof periods)[number]>('60');
  protected readonly capture = new Capture();
  protected readonly isReady = signal(false);
  /** There is no chart, and nothing on its way. */
  protected readonly hasFailed = signal(false);

  protected readonly price = signal<number | undefined>(undefined);
  private readonly before = signal<number | undefined>(undefined);
  protected readonly change = computed(() => {
    const [price, before] = [this.price(), this.before()];
    return price === undefined || before === undefined ? undefined : changeSince(price, before);
  });

  private readonly datafeed: ChartSource = {
    getKline: (periodType, _from, to, isFirst) => {
      const end_time = isFirst ? now() : to;
      return this.socket.bars({ periodType, symbol: this.market().symbol, begin_time: now() - history, end_time });
    },
    nowKline: (resolution) =>
      this.socket.running(this.market().symbol, Number(resolution)).pipe(tap(({ close }) => this.price.set(close))),
    getMarks: () => [],
  };
  private widget?: ChartWidget | undefined;
  /** Charts are made one after the other: what was begun for an older connection or market is dropped. */
  private round = 0;
  private cover: Promise<() => unknown> | undefined;
  private timer?: ReturnType<typeof setTimeout>;
  protected ionViewDidEnter!: () => void;
  /** Until then the dialog is hidden or on its way, and the chart's box has no size to go by. */
  private readonly isOpened = new Promise<void>((opened) => (this.ionViewDidEnter = opened));

  constructor() {
    this.load();
    // It comes while the connection is being made.
    void chartLibrary().catch(() => undefined);
    const listen = listening();
    afterNextRender(() => listen(this.socket.lineEvents('connect'), () => void this.initWidget()));
    listen(this.socket.lineEvents('connect_error'), () => this.fail());
    inject(DestroyRef).onDestroy(() => {
      this.round++;
      this.uncover();
      this.widget?.remove();
      this.socket.close();
    });
  }

  protected close(): void {
    void this.common.closeModal();
  }

  protected async selectSymbol(event: Event): Promise<void> {
    const inputs = { data: this.market().symbol };
    const { data }: DialogAnswer<MarketChoice> = await this.common.openPopover(TradingSelectSymbolPage, event, inputs);
    if (!data || data.symbol === this.market().symbol) return;
    this.market.set(data);
    this.price.set(undefined);
    this.before.set(undefined);
    this.again();
  }

  protected selectPeriod(period: (typeof periods)[number]): void {
    this.period.set(period);
    this.widget?.setInterval(period);
  }

  protected again(): void {
    this.load();
    void this.initWidget();
  }

  protected doShare(): void {
    const ground = getComputedStyle(this.box().nativeElement).backgroundColor;
    void this.capture.take(async () => {
      if (!this.widget) throw new Error('no chart');
      return framedChart(await this.widget.takeClientScreenshot(ground), this.symbolOfName());
    });
  }

  private async initWidget(): Promise<void> {
    const round = ++this.round;
    const { symbol } = this.market();
    this.socket.greet(symbol);
    this.widget?.remove();
    this.widget = undefined;
    this.isReady.set(false);
    const ready = (isThere: boolean) => {
      if (round !== this.round) return;
      this.isReady.set(isThere);
      if (!isThere) return this.fail();
      this.hasFailed.set(false);
      this.uncover();
      this.askForYesterday(symbol);
    };
    await this.isOpened;
    if (round !== this.round) return;
    const options = { container: this.box().nativeElement, symbol, interval: this.period(), source: this.datafeed };
    const widget = await ChartWidget.create({ ...options, ready }).catch(() => undefined);
    if (round === this.round) this.widget = widget;
    else widget?.remove();
    if (!widget) this.fail();
  }

  private askForYesterday(symbol: string): void {
    const days = { symbol, periodType: 1440, begin_time: now() - lately, end_time: now() };
    this.socket.bars(days).subscribe({
      next: ({ data: [today, yesterday] }) => {
        if (symbol !== this.market().symbol) return;
        this.price.update((price) => price ?? today?.close);
        this.before.set(yesterday?.close);
      },
      error: () => undefined,
    });
  }

  private load(): void {
    this.hasFailed.set(false);
    this.cover ??= this.common.openLoading(this.common.getLangByPath('community.text.loadingBars'));
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.fail(), patience);
  }

  private fail(): void {
    this.uncover();
    this.hasFailed.set(!this.isReady());
    this.common.openErrToast(this.common.getLangByPath('community.text.connectionFailed'));
  }

  private uncover(): void {
    clearTimeout(this.timer);
    void this.cover?.then((uncover) => uncover());
    this.cover = undefined;
  }
}
