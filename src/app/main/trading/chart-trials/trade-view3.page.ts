import { afterNextRender, Component, DestroyRef, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import type { ChartSource } from '../../../components/market-chart/chart-datafeed';
import { ChartWidget } from '../../../components/market-chart/chart-widget';
import { KlineSocket } from '../../../service/kline-socket';
import { listening } from '../../../utils/listening';
import { bsAll, marksOf } from './trial-chart';

const history = 3_024_000;
/** The picture is square, and without the chart's foot. */
const shot = { side: 2000, foot: 60 };

/** For developers: the chart of a market over the client's own socket, and a picture of it. */
@Component({
  selector: 'app-trade-view3',
  imports: [IonContent, IonHeader, PageBarComponent],
  template: `
    <ion-header class="lined">
      <app-page-bar inHost title="trade-view3">
        <button class="btn text" (click)="closeSocket()">断开连接</button>
      </app-page-bar>
    </ion-header>
    <ion-content>
      <div #box id="tv_chart_container"></div>
      @if (showImage(); as picture) {
        <img alt="" width="300" height="300" [src]="picture" />
      }
    </ion-content>
  `,
  styleUrl: './trial.css',
})
export class TradeView3Page {
  private readonly socket = inject(KlineSocket);
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  private readonly symbol = 'LLG';
  protected readonly showImage = signal('');
  private _tvWidget?: ChartWidget | undefined;
  private isGone = false;

  private readonly datafeed: ChartSource = {
    getKline: (periodType) => {
      const end_time = Math.floor(Date.now() / 1000);
      return this.socket.bars({ periodType, symbol: this.symbol, begin_time: end_time - history, end_time });
    },
    nowKline: (resolution) => this.socket.running(this.symbol, Number(resolution)),
    getMarks: () => marksOf(bsAll),
  };

  constructor() {
    listening()(this.socket.lineEvents('connect'), () => this.socket.greet(this.symbol));
    afterNextRender(() => void this.draw());
    inject(DestroyRef).onDestroy(() => {
      this.isGone = true;
      this._tvWidget?.remove();
      this._tvWidget = undefined;
    });
  }

  /** Whatever the button says, it takes a picture. */
  protected async closeSocket(): Promise<void> {
    if (!this._tvWidget) return;
    const picture = await this._tvWidget.takeClientScreenshot('#ffffff');
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = shot.side;
    const { naturalWidth, naturalHeight } = picture;
    canvas
      .getContext('2d')
      ?.drawImage(picture, 0, 0, naturalWidth, naturalHeight - shot.foot, 0, 0, shot.side, shot.side);
    this.showImage.set(canvas.toDataURL('image/png', 0.8));
  }

  private async draw(): Promise<void> {
    const options = { container: this.box().nativeElement, symbol: this.symbol, interval: '60', source: this.datafeed };
    const widget = await ChartWidget.create({ ...options, ready: () => undefined });
    if (this.isGone) widget?.remove();
    else this._tvWidget = widget;
  }
}
