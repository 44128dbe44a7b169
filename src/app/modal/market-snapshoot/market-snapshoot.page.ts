import { Component, computed, DestroyRef, ElementRef, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { take } from 'rxjs';
import type { KlineHistoryReply } from '../../../../contract/trade/kline';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import {
  computed as recomputed,
  drawKline,
  isComputed,
  type MarketCard,
  marketCard,
  marketsCard,
} from '../../components/market-chart/market-card';
import { markets } from '../../components/market-chart/markets';
import { Capture } from '../../components/snapshots/capture';
import { CommonService } from '../../service/common.service';
import { KlineSocket } from '../../service/kline-socket';
import { listening } from '../../utils/listening';

const history = 70 * 86_400;
const oneDay = 1440;
/** Of the dialog and of the card that the curve stands in. */
const edges = 64;

/** Today's prices of gold and silver for an article. Closes with the address of their picture: `{ url }`. */
@Component({
  selector: 'app-market-snapshoot',
  imports: [PickerFrameComponent, TranslatePipe],
  providers: [KlineSocket],
  templateUrl: './market-snapshoot.page.html',
  styleUrl: './market-snapshoot.page.css',
})
export class MarketSnapshootPage {
  private readonly common = inject(CommonService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly socket = inject(KlineSocket);
  private readonly canvas1 = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas1');
  private readonly canvas2 = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas2');
  protected readonly capture = new Capture();

  private readonly comeFrom = this.common.getLangByPath('community.text.refreshAt');
  protected readonly market1 = signal(marketCard(markets[0].symbol, markets[0].name));
  protected readonly market2 = signal(marketCard(markets[1].symbol, markets[1].name));
  /** Their names on the screen. */
  protected readonly labels = markets.map(({ label }) => label);
  protected readonly cards = computed(() => [this.market1(), this.market2()]);
  protected readonly isComputed = isComputed;
  protected readonly isReady = computed(() => this.cards().every(isComputed));

  constructor() {
    const listen = listening();
    listen(this.socket.lineEvents('connect'), () => this.ask());
    // The line is tried again and again: once told is enough.
    listen(this.socket.lineEvents('connect_error').pipe(take(1)), () =>
      this.common.openErrToast(this.common.getLangByPath('community.text.connectionFailed')),
    );
    inject(DestroyRef).onDestroy(() => this.socket.close());
  }

  protected confirm(): void {
    if (this.isReady()) void this.capture.take(() => marketsCard(this.cards()));
  }

  private ask(): void {
    const end_time = Math.floor(Date.now() / 1000);
    for (const { symbol, periodType } of this.cards())
      for (const period of [periodType, oneDay])
        this.socket.bars({ periodType: period, symbol, begin_time: end_time - history, end_time }).subscribe({
          next: (answer) => this.take(answer),
          // The next connection asks again.
          error: () => undefined,
        });
  }

  private take(answer: KlineHistoryReply): void {
    const isOf = (card: MarketCard) => card.symbol.toLowerCase() === answer.symbol.toLowerCase();
    if (!answer.data.length) return;
    if (isOf(this.market1())) this.market1.update((card) => this.withBars(card, answer, this.canvas1().nativeElement));
    if (isOf(this.market2())) this.market2.update((card) => this.withBars(card, answer, this.canvas2().nativeElement));
  }

  private withBars(card: MarketCard, { periodType, data }: KlineHistoryReply, canvas: HTMLCanvasElement): MarketCard {
    const [newest, before] = data;
    const changed =
      periodType === oneDay
        ? { ...card, ...(before && { oldK: before }) }
        : {
            ...card,
            ...(newest && { nowK: newest }),
            canvasbase: drawKline(canvas, data, this.element.clientWidth - edges),
          };
    return recomputed(changed, this.comeFrom);
  }
}
