import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContentStatItem } from '../../../../../contract/members/content_count';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { formatDate } from '../../../utils/dates';
import { plainText } from '../../../utils/plain-text';
import { shownLanguage } from '../../../utils/shown-language';
import { SingleRecord } from '../../../utils/single-record';
import { AnalysticChartComponent } from '../parts/analystic-chart.component';
import { AnalysticDataComponent } from '../parts/analystic-data.component';
import { ContentPictureComponent } from '../parts/content-picture.component';
import { rounds } from '../parts/rounds';
import { countedKinds } from './analystic-kinds';

/** The figures of one post. */
@Component({
  selector: 'app-analystic-detail',
  imports: [
    AnalysticChartComponent,
    AnalysticDataComponent,
    ContentPictureComponent,
    IonContent,
    IonHeader,
    PageBarComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header
      ><app-page-bar [title]="getTitle()" [heard]="'common.pageTitle.singleArticleAnalysis' | translate"
    /></ion-header>
    <ion-content>
      @if (content.record(); as post) {
        <section class="group about">
          <span class="grow">
            <b class="cut-2">{{ words() }}</b>
            <span class="when num">{{ getTime(post.addtime) }}</span>
          </span>
          @if (post.images[0]; as address) {
            <app-content-picture [address]="address" [isFilm]="type() === '3'" />
          }
        </section>
      }
      @for (round of round(); track round) {
        <app-analystic-data [type]="type()" [id]="id()" />
        <app-analystic-chart [type]="type()" [id]="id()" />
      } @empty {
        <app-sign-in-first />
      }
    </ion-content>
  `,
  styles: `
    ion-content {
      --padding-top: 16px;
    }
    .about {
      display: flex;
      gap: 12px;
      padding: 12px;
    }
    .cut-2 {
      overflow-wrap: anywhere;
    }
    .when {
      display: block;
      margin-top: 4px;
    }
  `,
})
export class AnalysticDetailPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly id = input('');
  readonly type = input<ContentStatItem['type']>('1');

  protected readonly round = rounds();
  protected readonly content = new SingleRecord(() =>
    this.http.post('?route=community/article/article_details', { aid: this.id(), use_type: 1 }),
  );
  protected readonly words = computed(() => {
    const { type, title = '', content = '' } = this.content.record() ?? {};
    return plainText(type === '2' ? title : content);
  });
  protected readonly getTitle = computed(() => {
    shownLanguage();
    const kind = countedKinds.find(({ type }) => type === this.type());
    const text = (key: string) => this.common.getLangByPath(key);
    return kind ? `${text(kind.label)} - ${text('creator.analystic.detailedAnalysis')}` : '';
  });

  ngOnInit(): void {
    this.content.load();
  }

  protected getTime(addtime: string): string {
    return formatDate(new Date(Number(addtime) * 1000), 'yyyy-MM-dd hh:mm:ss');
  }
}
