import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ReplayVideo } from '../../../../contract/community/video';
import { FilmComponent } from '../../components/common/film/film.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { posterOf } from '../../components/education/chapter-stage.component';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { UserPages } from '../../components/people/user-pages';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';

/** Recorded talks, which play where they stand. */
@Component({
  selector: 'app-history-video',
  imports: [
    FilmComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
    UserAvatarComponent,
  ],
  template: `
    <ion-header class="lined"
      ><app-page-bar otherwise="/tabs/education" [title]="'education.title.review' | translate"
    /></ion-header>
    <ion-content>
      <app-long-list [list]="list">
        <ng-template [rowOf]="list" let-video>
          <article class="sect">
            <app-film
              isInList
              [id]="'historyVideo' + video.id"
              [film]="video.video_url"
              [poster]="posterOf(video.video_url)"
            />
            <button type="button" (click)="goUserHome(video)">
              <app-user-avatar class="out" [width]="48" [height]="48" [avatar]="video.mzqheadimg" />
              <span class="grow">
                <span class="when num">{{ video.webtime }}</span>
                <span class="when cut">{{ 'education.text.speaker' | translate }}22: {{ video.nickname }}</span>
                <b class="cut-2">{{ video.title }}</b>
              </span>
            </button>
          </article>
        </ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    article {
      padding-top: 12px;
    }
    app-film {
      aspect-ratio: 16 / 9;
    }
    button {
      display: flex;
      align-items: center;
      gap: 8px;
      width: 100%;
      padding: 12px 0;
      text-align: start;
    }
    .when {
      display: block;
    }
  `,
})
export class HistoryVideoPage {
  private readonly http = inject(HttpService);
  private readonly userPages = inject(UserPages);
  protected readonly posterOf = posterOf;

  protected readonly list = new PagedList<ReplayVideo>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=community/video/get', { page, pageSize: 20, expert_uid: '', type: '', keyword: '' }),
    refreshDelay: 1500,
  });

  /** Also on the way back from a speaker. */
  ionViewWillEnter(): void {
    this.list.start();
  }

  protected goUserHome({ expert_uid: uid, nickname, mzqheadimg }: ReplayVideo): void {
    this.userPages.gotoPerson({ uid, nickname, mzqheadimg });
  }
}
