import { afterNextRender, Component, DestroyRef, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import type { ChartSource } from '../../../components/market-chart/chart-datafeed';
import { ChartWidget } from '../../../components/market-chart/chart-widget';
import { hasPassword, QuoteLine } from './quote-line';
import { bsAll, marksOf } from './trial-chart';

/** For developers: the same chart, fed by a quote server of the old kind. */
@Component({
  selector: 'app-trade-view2',
  imports: [IonContent, IonHeader, PageBarComponent],
  template: `
    <ion-header class="lined">
      <app-page-bar inHost title="trade-view2">
        <button class="btn text" (click)="line?.close()">断开连接</button>
      </app-page-bar>
    </ion-header>
    <ion-content>
      @if (note()) {
        <p role="status">{{ note() }}</p>
      }
      <div #box id="tv_chart_container"></div>
    </ion-content>
  `,
  styleUrl: './trial.css',
})
export class TradeView2Page {
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  private readonly symbol = 'LLG';
  protected readonly note = signal(
    hasPassword() ? '' : 'This build has no QUOTE_PASSWORD, so the quote server stays closed.',
  );
  protected readonly line = hasPassword() ? new QuoteLine(() => this.note.set('Not connected')) : undefined;
  private _tvWidget?: ChartWidget | undefined;
  private isGone = false;

  constructor() {
    afterNextRender(() => void this.draw());
    inject(DestroyRef).onDestroy(() => {
      this.isGone = true;
      this.line?.close();
      this._tvWidget?.remove();
      this._tvWidget = undefined;
    });
  }

  private async draw(): Promise<void> {
    const { line, symbol } = this;
    if (!line) return;
    const source: ChartSource = {
      getKline: (resolution) => line.getKline(resolution, symbol),
      nowKline: (resolution) => line.nowKline(resolution, symbol),
      getMarks: () => marksOf(bsAll),
    };
    const options = { container: this.box().nativeElement, symbol, interval: '60', source };
    const widget = await ChartWidget.create({ ...options, ready: () => undefined });
    if (this.isGone) widget?.remove();
    else this._tvWidget = widget;
  }
}
