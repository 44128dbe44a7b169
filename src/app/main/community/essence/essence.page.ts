import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { PostListComponent } from '../../../components/community/post-list.component';
import { postList } from '../../../service/posts/post-list';

const params = {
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
  imports: [IonContent, IonHeader, PostListComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"
      ><app-page-bar inHost [title]="'community.group.label.post_essence' | translate"
    /></ion-header>
    <ion-content><app-post-list [list]="items" /></ion-content>
  `,
})
export class EssencePage {
  protected readonly items = postList(() => params, { refreshDelay: 1500 });

  constructor() {
    this.items.start();
  }
}
