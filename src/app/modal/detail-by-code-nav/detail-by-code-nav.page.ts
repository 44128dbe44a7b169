import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CmsArticle } from '../../../../contract/cms/article';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { SafeHtmlPipe } from '../../pipes/safe-html.pipe';
import { HttpService } from '../../service/http.service';

/** One article of the content system, by its column code, as a step of a dialog. */
@Component({
  selector: 'app-detail-by-code-nav',
  imports: [IonContent, IonHeader, PageBarComponent, TranslatePipe],
  providers: [SafeHtmlPipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'cms.title.details' | translate" /></ion-header>
    <ion-content class="card">
      @if (detail().title) {
        <article>
          <h1>{{ detail().title }}</h1>
          <div class="read-m" [innerHTML]="trustedContent()"></div>
        </article>
      }
    </ion-content>
  `,
  styleUrl: './detail-by-code-nav.page.css',
})
export class DetailByCodeNavPage implements OnInit {
  private readonly http = inject(HttpService);
  private readonly safeHtml = inject(SafeHtmlPipe);
  readonly code = input('');
  protected readonly detail = signal<Partial<CmsArticle>>({});
  protected readonly trustedContent = computed(() => this.safeHtml.transform(this.detail().content));

  ngOnInit(): void {
    this.loadData();
  }

  private loadData(): void {
    const body = { title: '', column_code: this.code(), contain_sub_cols: '', summary: '', content: '' };
    this.http.post('?route=cms/article/one', body).subscribe({
      next: ({ errcode, data }) => errcode === '0' && data && this.detail.set(data),
      // The API client has said what went wrong; the page stays empty.
      error: () => undefined,
    });
  }
}
