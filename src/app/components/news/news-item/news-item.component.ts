import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NewsArticle } from '../../../../../contract/news/article';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { IconDirective } from '../../common/icon/icon.directive';

/** A news article in a list. A tap opens it, whatever else the list does with the tap. */
@Component({
  selector: 'app-news-item',
  imports: [DateFormatPipe, IconDirective, TranslatePipe],
  template: `
    <button class="media" (click)="goDetail()">
      <span class="lines">
        <b class="cut-2">{{ data().title }}</b>
        <span class="low num">
          {{ data().ptime | dateFormat: 'MM-dd hh:mm' }}
          <span>{{ data().readtimes }} {{ 'news.text.read' | translate }}</span>
        </span>
      </span>
      <span class="still">
        @if (data().image[0]; as picture) {
          <img alt="" loading="lazy" decoding="async" [src]="picture" />
        } @else {
          <svg icon="doc"></svg>
        }
      </span>
    </button>
  `,
  styleUrl: './news-item.component.css',
})
export class NewsItemComponent {
  private readonly common = inject(CommonService);

  readonly data = input.required<NewsArticle>();
  readonly index = input<number>();

  protected goDetail(): void {
    const name = this.common.getLangByPath('common.pageTitle.detail');
    this.common.gotoDetail(`tabs/news/detail/${this.data().id}`, null, { name });
  }
}
