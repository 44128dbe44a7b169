import { Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, of, Subject, switchMap } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { GroupMember } from '../../../../../../contract/community/group';
import '../../../../components/common/areas';
import { NoDataComponent } from '../../../../components/common/no-data/no-data.component';
import { ContentManagementItemComponent } from '../../../../components/groups/manage/content-management-item.component';
import { LongListComponent } from '../../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../../components/long-list/row-of.directive';
import { UserPages } from '../../../../components/people/user-pages';
import { SearchBoxComponent } from '../../../../components/search-box/search-box.component';
import { MzqheadPipe } from '../../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../../service/common.service';
import { CircleRecord } from '../../../../service/groups/circle-record';
import { HttpService } from '../../../../service/http.service';
import { ManagedPosts } from './managed-posts';

/** Members and posts of one circle in which a word stands, for those who run it. */
@Component({
  selector: 'app-content-management-search',
  imports: [
    ContentManagementItemComponent,
    IonContent,
    IonHeader,
    IonToolbar,
    LongListComponent,
    MzqheadPipe,
    NoDataComponent,
    RowOfDirective,
    SearchBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './content-management-search.page.html',
  styles: `
    .find-bar {
      padding-right: 4px;
    }
    .people {
      display: flex;
      gap: 12px;
      margin-bottom: var(--vt-gap);
      padding: 12px var(--vt-edge);
      overflow: auto hidden;
      scrollbar-width: none;
      background: var(--vt-card);
    }
    .people button {
      flex: none;
      width: 64px;
      font-size: var(--vt-text-small);
      text-align: center;
    }
    .people img {
      width: 48px;
      height: 48px;
      margin: 0 auto 4px;
      border-radius: 50%;
    }
    .people span {
      display: block;
    }
  `,
})
export class ContentManagementSearchPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly pages = inject(UserPages);
  private readonly group_id = String(inject(ActivatedRoute).snapshot.queryParams['groupId'] ?? '');
  private readonly box = viewChild.required(SearchBoxComponent);

  protected readonly onlyWithEnter = Infinity;
  protected readonly posts = new ManagedPosts(this.group_id);
  protected readonly members = signal<readonly GroupMember[]>([]);
  private readonly words = new Subject<string>();

  constructor() {
    // How a post can be marked depends on its circle.
    new CircleRecord(this.group_id).load();
    const found = (keyword: string) =>
      this.http
        .post('?route=community/group/get_member', { group_id: this.group_id, page: 1, pageSize: '10', keyword })
        .pipe(catchError(() => EMPTY));
    this.words
      .pipe(
        switchMap((keyword) => (keyword ? found(keyword) : of({ errcode: '0', data: [] }))),
        takeUntilDestroyed(),
      )
      .subscribe(({ errcode, data }) => this.members.set(errcode === '0' ? (data ?? []) : []));
  }

  ionViewDidEnter(): void {
    this.box().focus();
  }

  protected doSearch(text: string): void {
    this.words.next(this.posts.search(text));
  }

  protected headerBack(): void {
    this.common.gotoBack();
  }
}
