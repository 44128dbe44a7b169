import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { CommunityListComponent } from '../../../components/community-list/community-list.component';
import { HttpService } from '../../../service/http.service';
import { followPosts } from '../../../service/posts/follow-posts';
import { type Post, PostService } from '../../../service/posts/post.service';
import { PagedList } from '../../../utils/paged-list';

/** The community's home: its recommended posts. */
@Component({
  selector: 'app-community',
  imports: [CommunityListComponent, IonContent, IonRefresher, IonRefresherContent, TranslatePipe],
  templateUrl: './community.page.html',
})
export class CommunityPage {
  private readonly http = inject(HttpService);
  private readonly posts = inject(PostService);

  protected readonly list = new PagedList<Post>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http
        .post('?route=community/article/get_article', { page, pageSize: 30, sort: 'recommend' })
        .pipe(map((answer) => ({ ...answer, data: answer.data && this.posts.take(answer.data) }))),
  });

  constructor() {
    followPosts(this.list.items);
    this.list.start();
  }
}
