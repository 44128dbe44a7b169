import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { SpecialTopic } from '../../../../../contract/news/specialtopic';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { TopicRowComponent } from '../../../components/topics/topic-row.component';
import { areSame, TopicSlidesComponent } from '../../../components/topics/topic-slides.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';

const inSlider = 3;

/** Themes that gather articles, the newest three as a slider. */
@Component({
  selector: 'app-special-topic',
  imports: [
    CountedPipe,
    IonContent,
    IonHeader,
    LongListComponent,
    MyDateTimePipe,
    PageBarComponent,
    PullComponent,
    RowOfDirective,
    TopicRowComponent,
    TopicSlidesComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header>
      <app-page-bar hasOwnBack [title]="'news.title.specialTopics' | translate" (goBack)="leave()" />
    </ion-header>
    <ion-content>
      <app-pull (pulled)="hotTopicList.refresh($event)" />
      @if (topList().length) {
        <app-topic-slides [topics]="topList()" (opened)="topicToListDetail($event)" />
      }
      @if (topList().length < hotTopicList.items().length || !topList().length) {
        <app-long-list shape="media" [list]="hotTopicList" [skip]="inSlider" [pull]="false">
          <ng-template [rowOf]="hotTopicList" let-topic>
            <button app-topic-row [title]="topic.title" [picture]="topic.image" (click)="topicToListDetail(topic)">
              {{ topic.readtimes | counted: ' ' + ('news.text.browse' | translate) }}&nbsp;
              {{ topic.addtime | myDateTime }}
            </button>
          </ng-template>
        </app-long-list>
      }
    </ion-content>
  `,
  styles: 'app-long-list { --from: var(--vt-edge); }',
})
export class SpecialTopicPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly inSlider = inSlider;

  protected readonly hotTopicList = new PagedList<SpecialTopic>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=news/specialtopic/get', { order_by: 'new', title: '', keyword: '', page, pageSize: 30 }),
    refreshDelay: 1500,
  });
  protected readonly topList = computed(() => this.hotTopicList.items().slice(0, inSlider), { equal: areSame });

  /** Each return brings a further page, as long as there are any. */
  ionViewWillEnter(): void {
    if (this.hotTopicList.items().length) this.hotTopicList.next();
    else this.hotTopicList.start();
  }

  protected leave(): void {
    this.common.gotoBack('/tabs/home', { animationDirection: 'back' });
  }

  protected topicToListDetail({ id }: SpecialTopic): void {
    this.common.gotoDetail('/special-topic-detail', { id }, { needlogin: false, fullscreen: true });
  }
}
