import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { NoDataComponent } from '../../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { ContentManagementItemComponent } from '../../../../components/groups/manage/content-management-item.component';
import {
  type ContentFilter,
  type ContentFilterState,
  flagLabels,
  flagNames,
} from '../../../../components/groups/manage/post-flags';
import { MemberFacesComponent } from '../../../../components/groups/member-faces.component';
import { LongListComponent } from '../../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../../components/long-list/row-of.directive';
import { SearchBoxComponent } from '../../../../components/search-box/search-box.component';
import { CountedPipe } from '../../../../pipes/counted.pipe';
import type { DialogAnswer } from '../../../../service/common-dialogs';
import { CommonService } from '../../../../service/common.service';
import { CircleRecord } from '../../../../service/groups/circle-record';
import { isFeeBased } from '../../../../service/groups/prices';
import { HttpService } from '../../../../service/http.service';
import { whenUserChanges } from '../../../../service/user-changes';
import { SingleRecord } from '../../../../utils/single-record';
import { ManagedPosts } from './managed-posts';

/** The box then tells of a word only when somebody asks for it. */
const onlyWithEnter = Infinity;
const unfiltered = { all: '1', group_top: '0', group_cream: '0', group_notice: '0', group_preview: '0' } as const;

/** The posts of a circle for those who run it: they pin them, or mark them as the best, as notices or as a preview. */
@Component({
  selector: 'app-content-management',
  imports: [
    ContentManagementItemComponent,
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    MemberFacesComponent,
    NoDataComponent,
    PageBarComponent,
    RowOfDirective,
    SearchBoxComponent,
    CountedPipe,
    TranslatePipe,
  ],
  templateUrl: './content-management.page.html',
  styles: `
    .head {
      display: flex;
      align-items: center;
      gap: 8px;
      height: 48px;
      padding: 0 var(--vt-edge);
      background: var(--vt-card);
    }
    /* As many faces as there is room for. */
    app-member-faces {
      flex: 0 1 auto;
      flex-wrap: wrap;
      row-gap: 4px;
      height: 28px;
      padding: 2px;
      overflow: hidden;
    }
    .small {
      flex: none;
    }
    .chip {
      flex: none;
      margin-left: auto;
    }
    .find-bar {
      padding-right: var(--vt-edge);
    }
  `,
})
export class ContentManagementPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly groupId = String(inject(ActivatedRoute).snapshot.queryParams['groupId'] ?? '');
  private readonly box = viewChild.required(SearchBoxComponent);

  protected readonly record = new CircleRecord(this.groupId);
  protected readonly posts = new ManagedPosts(this.groupId);
  protected readonly onlyWithEnter = onlyWithEnter;
  private readonly firstMembers = new SingleRecord(() =>
    this.http.post('?route=community/group/get_member', { group_id: this.groupId, page: '1', pageSize: '8' }),
  );
  protected readonly members = computed(() => this.firstMembers.record() ?? []);
  private readonly filter = signal<ContentFilter>(unfiltered);
  /** Key of what is shown; "all" wins over any mark. */
  protected readonly label = computed(() => {
    const filter = this.filter();
    const name = filter.all === '1' ? undefined : flagNames.findLast((one) => filter[one] === '1');
    return name ? flagLabels[name].name : 'groupSetting.label.all';
  });

  constructor() {
    this.init();
    this.posts.list.start();
    whenUserChanges(() => this.firstMembers.renew());
  }

  protected init(): void {
    this.record.load();
    this.firstMembers.load();
  }

  /** A pulled list begins without a word, but with its mark. */
  protected refresh(): void {
    this.box().reset();
    this.posts.forgetKeyword();
    this.init();
  }

  protected doSearch(text: string): void {
    this.posts.search(text);
  }

  protected goToSearch(): void {
    const name = this.common.getLangByPath('groupSetting.title.search');
    const query = { groupId: this.groupId, create_uid: this.record.circle()?.create_uid ?? '' };
    this.common.gotoDetail('content-management/search', query, { needlogin: true, name });
  }

  protected async clickOpen(): Promise<void> {
    const { GroupContentManagePage } = await import('../../../../modal/group-content-manage/group-content-manage.page');
    const data: ContentFilterState = { name: this.common.getLangByPath(this.label()), ...this.filter() };
    const componentProps = { data, isPaid: () => isFeeBased(this.record.circle()) };
    await this.common.openModal(
      { component: GroupContentManagePage, componentProps, cssClass: 'modal-comments no-safe-area-top' },
      (answer: DialogAnswer<{ type: ContentFilter }>) => answer.data && this.apply(answer.data.type),
    );
  }

  /** At most one mark; the word in the search box stays, but is no longer searched for. */
  private apply(filter: ContentFilter): void {
    this.filter.set(filter);
    const name = filter.all === '1' ? undefined : flagNames.findLast((one) => filter[one] === '1');
    this.posts.show('', name ? { [name]: '1' } : {});
  }
}
