import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { isBullish, levelOf } from '../../../components/news/pattern';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { parseDate } from '../../../utils/dates';
import { patternOf } from './pattern-address';

/** One chart pattern with its chart, its text and its price levels. */
@Component({
  selector: 'app-ac-chart-detail',
  imports: [DateFormatPipe, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  templateUrl: './ac-chart-detail.page.html',
  styleUrl: './ac-chart-detail.page.css',
})
export class AcChartDetailPage {
  private readonly item = patternOf(String(inject(ActivatedRoute).snapshot.params['info'] ?? ''));
  protected readonly words = this.item.messages;
  protected readonly chart = this.item.chart;
  protected readonly seconds = (parseDate(this.item.generated ?? '')?.getTime() ?? 0) / 1000;

  protected readonly boxes = [
    [
      { label: 'news.text.forecast', value: this.words?.teaser },
      { label: 'news.text.target', value: this.words?.target_level },
      { label: 'news.text.cycle', value: this.words?.target_period },
    ],
    [
      { label: 'news.text.product', value: this.item.symbol_report?.symbol_display },
      { label: 'news.text.operation', text: isBullish(this.item) ? 'news.text.bullish' : 'news.text.bearish' },
      { label: 'news.text.brace', value: levelOf(this.item, 'SUPPORT') ?? 'N/A' },
      { label: 'news.text.pressure', value: levelOf(this.item, 'RESISTANCE') ?? 'N/A' },
      { label: 'news.text.target', value: levelOf(this.item, 'TARGET') ?? 'N/A' },
      { label: 'news.text.stop', value: levelOf(this.item, 'STOP') ?? 'N/A' },
      { label: 'news.text.approach', value: levelOf(this.item, 'ENTRY') ?? 'N/A' },
    ],
  ] as { label: string; value?: string | number; text?: string }[][];
}
