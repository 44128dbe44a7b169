import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommunityListComponent } from '../../../components/community-list/community-list.component';
import { HttpService } from '../../../service/http.service';
import { followPosts } from '../../../service/posts/follow-posts';
import { type Post, PostService } from '../../../service/posts/post.service';
import { type Gesture, PagedList } from '../../../utils/paged-list';

const params = {
  pageSize: 30,
  keyword: '',
  sort: 'hot',
  topic_title: '',
  public_group: '',
  author_uid: '',
  group_id: '',
  type: '',
  category: '',
};

/** The community's best-liked posts. */
@Component({
  selector: 'app-essence',
  imports: [
    CommunityListComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    PageBarComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined"><app-page-bar title="精华" /></ion-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event)">
        <ion-refresher-content
          pullingIcon="chevron-down-outline"
          refreshingSpinner="lines"
          [pullingText]="'common.label.refresh' | translate"
        />
      </ion-refresher>
      <app-community-list [list]="items" />
    </ion-content>
  `,
})
export class EssencePage {
  private readonly http = inject(HttpService);
  private readonly posts = inject(PostService);

  protected readonly items = new PagedList<Post>({
    idOf: ({ id }) => id,
    load: (page) => this.loadData(page),
    refreshDelay: 1500,
  });

  constructor() {
    followPosts(this.items.items);
    this.items.start();
  }

  protected doRefresh(gesture: Gesture): void {
    this.items.refresh(gesture);
  }

  private loadData(page: number) {
    return this.http
      .post('?route=community/article/get_article', { page, ...params })
      .pipe(map((answer) => ({ ...answer, data: answer.data && this.posts.take(answer.data) })));
  }
}
