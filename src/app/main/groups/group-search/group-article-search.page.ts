import { Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import '../../../components/common/areas';
import { PostListComponent } from '../../../components/community/post-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { postsFrom } from '../../../service/posts/post-list';

/** The posts of one circle in which a word stands. Whoever pulls without a word finds the newest. */
@Component({
  selector: 'app-group-article-search',
  imports: [IonContent, IonHeader, IonToolbar, PostListComponent, PullComponent, SearchBoxComponent, TranslatePipe],
  templateUrl: './group-article-search.page.html',
  styles: `
    .find-bar {
      padding-right: 4px;
    }
  `,
})
export class GroupArticleSearchPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly box = viewChild.required(SearchBoxComponent);
  private readonly groupId = String(inject(ActivatedRoute).snapshot.params['id']);

  protected readonly keyword = signal('');
  /** Why the last page was refused. */
  protected readonly errormsg = signal('');
  protected readonly items = postsFrom((page) => this.loadData(page), { refreshDelay: 1500 });
  private isFocused = false;

  /** Only at first: who comes back from a result wants to see the others. */
  ionViewDidEnter(): void {
    if (!this.isFocused) this.box().focus();
    this.isFocused = true;
  }

  protected doSearch(text: string): void {
    this.keyword.set(text.trim());
    if (this.keyword()) this.items.start({ clear: true });
    else this.items.clear();
  }

  protected doCancel(): void {
    this.common.gotoBack();
  }

  private loadData(page: number) {
    const query = { page, pageSize: 20, keyword: this.keyword(), sort: 'new', group_id: this.groupId };
    return this.http
      .post('?route=community/article/get_article', query)
      .pipe(tap(({ errcode, msg }) => this.errormsg.set(errcode === '0' ? '' : msg)));
  }
}
