import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NewsArticle } from '../../../../../contract/news/article';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { type News, NewsArticles } from '../../../service/news-articles';
import { CalmSrcDirective } from '../../common/calm-src/calm-src.directive';
import { IconDirective } from '../../common/icon/icon.directive';

/** A news article in a list. A tap opens it, whatever else the list does with the tap. */
@Component({
  selector: 'app-news-item',
  imports: [CalmSrcDirective, CountedPipe, DateFormatPipe, IconDirective, TranslatePipe],
  template: `
    @let article = data();
    <button class="media" (click)="goDetail()">
      <span class="lines">
        <b [class.cut-2]="cover()">{{ article.title === '0' ? '' : article.title }}</b>
        <span class="low num">
          <span>{{ article.ptime | dateFormat: 'MM-dd hh:mm' }}</span>
          <span>{{ readtimes() | counted: ' ' + ('news.text.read' | translate) }}</span>
        </span>
      </span>
      <span class="still">
        @if (cover(); as picture) {
          <img alt="" decoding="async" [calmSrc]="picture" />
        } @else {
          <svg icon="doc"></svg>
        }
      </span>
    </button>
  `,
  styleUrl: './news-item.component.css',
})
export class NewsItemComponent {
  private readonly articles = inject(NewsArticles);

  readonly data = input.required<NewsArticle & Partial<News>>();
  readonly index = input<number>();
  protected readonly cover = computed(() => this.data().image?.[0]);
  protected readonly readtimes = computed(() => (this.data().revision?.(), this.data().readtimes));

  protected goDetail(): void {
    this.articles.gotoDetail(this.data());
  }
}
