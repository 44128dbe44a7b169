import { Component, inject, input, type OnInit } from '@angular/core';
import { HttpService } from '../../service/http.service';
import { SingleRecord } from '../../utils/single-record';
import { ListStateComponent } from '../common/list-state/list-state.component';
import { ReadingComponent } from '../reading/reading.component';

/** A text of the house by its code: rules, agreements, help. `<app-cms-article code="PAYMENT_RULES" />` in an `ion-content`. */
@Component({
  selector: 'app-cms-article',
  imports: [ListStateComponent, ReadingComponent],
  template: `
    @if (article.record(); as text) {
      <article tabindex="0">
        <h1>{{ text.title }}</h1>
        <app-reading class="read-m" [content]="text.content" />
      </article>
    } @else {
      <app-list-state shape="news" [rows]="4" [list]="article" />
    }
  `,
  styles: `
    article {
      padding: var(--vt-space-5) var(--vt-edge) var(--vt-space-8);
    }
    h1 {
      margin-bottom: var(--vt-space-4);
      font-size: var(--vt-text-head);
      line-height: var(--vt-lead-head);
      text-align: center;
    }
  `,
})
export class CmsArticleComponent implements OnInit {
  private readonly http = inject(HttpService);
  readonly code = input.required<string>();
  protected readonly article = new SingleRecord(() => {
    const body = { title: '', column_code: this.code(), contain_sub_cols: '', summary: '', content: '' };
    return this.http.post('?route=cms/article/one', body);
  });

  ngOnInit(): void {
    this.article.load();
  }
}
