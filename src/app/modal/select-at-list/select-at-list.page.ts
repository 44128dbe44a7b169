import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FollowListItem } from '../../../../contract/community/attention';
import { NoDataComponent } from '../../components/common/no-data/no-data.component';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { PersonLineComponent } from '../../components/people/person-line.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { Picking } from '../../components/picking/picking';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { whenUserChanges } from '../../service/user-changes';
import { ASSISTANT_AVATAR_URL } from '../../utils/constants';
import { only } from '../../utils/only';
import { PagedList } from '../../utils/paged-list';
import { stored } from '../../utils/stored';

type Choice = Pick<FollowListItem, 'nickname' | 'mzqheadimg' | 'gid' | 'country' | 'attention_to'> &
  Partial<FollowListItem> & { id?: string };

/** Whom everybody can mention without following him. */
const assistant: Choice = {
  id: '50',
  nickname: 'VANT_AI',
  mzqheadimg: ASSISTANT_AVATAR_URL,
  gid: '1',
  country: 'China',
  attention_to: '1',
};

/** Whom the author follows, to mention one or several of them. */
@Component({
  selector: 'app-select-at-list',
  imports: [
    LongListComponent,
    NoDataComponent,
    PersonLineComponent,
    PickerFrameComponent,
    PickerRowComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './select-at-list.page.html',
  styles: `
    app-picker-row + app-long-list::before {
      content: '';
      display: block;
      margin-left: 68px;
      border-top: var(--vt-hair) solid var(--vt-line);
    }
  `,
})
export class SelectAtListPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  /** "weitie" for short posts, which offer the assistant, too. */
  readonly rootName = input('');
  /** Only one can be chosen. */
  readonly exclusive = input(false, { transform: booleanAttribute });

  private readonly userinfo = stored('userinfo');
  protected readonly isGuest = computed(() => !this.userinfo());
  protected readonly list = new PagedList<FollowListItem>({
    idOf: ({ fansid }) => fansid,
    load: (page) =>
      this.http
        .post('?route=community/attention/get_attention', { page, pageSize: 20, uid: this.userinfo()?.uid })
        .pipe(only(({ list }) => list)),
    arrange: (users, _page, isRefresh) => {
      if (isRefresh && !this.exclusive()) this.picking.mark([]);
      return this.rootName() === 'weitie' ? users.filter(({ fansid }) => fansid !== assistant.id) : users;
    },
    refreshDelay: 1500,
  });
  /** When nobody else can be had, he still can. */
  protected readonly assistant = computed(() => {
    const isOffered = this.list.state() === 'failed' || (this.rootName() === 'weitie' && this.list.state() === 'shown');
    return isOffered ? assistant : undefined;
  });
  private readonly rows = computed<Choice[]>(() => [this.assistant() ?? [], this.list.items()].flat());
  protected readonly picking = new Picking({ rows: this.rows, idOf, isSingle: () => this.exclusive() });

  constructor() {
    const start = () => !this.isGuest() && this.list.start();
    start();
    whenUserChanges(start);
  }

  protected signIn(): void {
    this.common.openLoginPage();
  }

  protected confirm(): void {
    void this.common.closeModal(this.picking.answer());
  }
}

const idOf = ({ id, fansid }: Choice): string => (id ? `assistant ${id}` : (fansid ?? ''));
