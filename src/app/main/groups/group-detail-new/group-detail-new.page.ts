import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { CoverPageComponent } from '../../../components/cover-page/cover-page.component';
import { TabListsDirective } from '../../../components/cover-page/tab-lists.directive';
import { thumbnailOf } from '../../../components/groups/circle-cover.component';
import { MemberFacesComponent } from '../../../components/groups/member-faces.component';
import { OfferComponent } from '../../../components/groups/offer.component';
import { Ratings } from '../../../components/groups/ratings';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../service/common.service';
import { Circles, whyNotJoin } from '../../../service/groups/circles';
import { MembershipChanges } from '../../../service/groups/membership-changes';
import { Leaving } from '../../../service/leaving';
import { roleLabel } from '../../../service/groups/roles';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import { mutedUntil } from '../../../utils/muted-until';
import { decodeText } from '../../../utils/plain-text';
import { stored } from '../../../utils/stored';
import { CircleHome } from './circle-home';
import { postColumns, postTabs, type TabType } from './columns';
import { GroupDetailArticleComponent } from './group-detail-article.component';
import { GroupDetailCommentComponent } from './group-detail-comment.component';
import { NoteboardComponent } from './noteboard.component';
import { RoleProgressComponent } from './role-progress.component';

/** What a member hears whose place there is gone. */
const losses = {
  dissolved: 'community.group.tips.dissolved_meanwhile',
  removed: 'community.group.tips.no_member_any_more',
};

/** The home of a circle: who is in it, what it is about, and under tabs its posts and its ratings. */
@Component({
  selector: 'app-group-detail-new',
  imports: [
    CoverPageComponent,
    GroupDetailArticleComponent,
    GroupDetailCommentComponent,
    GroupedPipe,
    IconDirective,
    IonFooter,
    ListStateComponent,
    MemberFacesComponent,
    MomentFormatPipe,
    MzqheadPipe,
    NoteboardComponent,
    OfferComponent,
    RoleProgressComponent,
    TabListsDirective,
    TranslatePipe,
  ],
  templateUrl: './group-detail-new.page.html',
  styleUrl: './group-detail-new.page.css',
})
export class GroupDetailNewPage {
  private readonly common = inject(CommonService);
  private readonly leaving = new Leaving();
  protected readonly circles = inject(Circles);
  protected readonly userinfo = stored('userinfo');
  protected readonly whyNotJoin = whyNotJoin;

  private readonly query = inject(ActivatedRoute).snapshot.queryParams as Record<string, string | undefined>;
  private readonly groupId = this.query['id'] ?? '';
  protected readonly home = new CircleHome(this.groupId, this.query, () => this.onAnswer());
  protected readonly cover = computed(() => this.home.groupData()?.cover ?? decodeText(this.query['cover'] ?? ''));
  protected readonly thumbnail = computed(() => thumbnailOf(this.cover()));

  private readonly posts = postColumns(this.groupId, this.home.isClosed);
  protected readonly ratings = new Ratings(this.groupId);
  protected readonly tabs = computed<readonly TabType[]>(() =>
    this.home.previewFlag() ? ['post_preview', 'post_evaluate'] : [...postTabs, 'post_evaluate'],
  );
  protected readonly postLists = computed(() => (this.home.previewFlag() ? [this.home.groupPreview] : this.posts));
  /** Its owner writes there, but doesn't rate it. */
  protected readonly mayWrite = computed(() => {
    const isRating = this.activeColumn() === 'post_evaluate';
    return this.home.groupData()?.status === '1' && this.home.isMember() && !(isRating && this.home.isOwner());
  });
  /** Until when he may not, in unix seconds. */
  protected readonly mutedUntil = mutedUntil(
    () => Number(this.home.groupData()?.ban_end ?? 0),
    () => this.circles.renew(this.groupId),
  );
  protected readonly mayJoin = computed(() => !!this.home.groupData() && !this.home.isMember());
  /** None is chosen until it is known which there are. */
  protected readonly activeColumn = signal<TabType | undefined>(undefined);
  protected readonly activeIndex = computed(() => {
    const column = this.activeColumn();
    return column ? Math.max(0, this.tabs().indexOf(column)) : -1;
  });

  private readonly ratingsTab = viewChild(GroupDetailCommentComponent);
  /** Whom the page has shown as a member: who signs in after him has lost nothing. */
  private member?: string;

  constructor() {
    loadAhead(() => import('../manage/group-setting/group-setting.page'));
    listening()(inject(MembershipChanges), ({ id, isMember, isNews }) => {
      if (id !== this.groupId || isMember) return;
      const isDissolved = this.home.groupData()?.status === '2';
      // The reader himself has done it on a page above.
      if (!isNews && isDissolved) this.leaving.goBack();
      if (isNews && this.userinfo()?.uid === this.member)
        this.tellLoss(isDissolved ? losses.dissolved : losses.removed);
    });
    effect(() => {
      if (this.home.groupData()?.joined === '1') this.member = untracked(this.userinfo)?.uid;
    });
    if (this.home.groupData() || this.query['activeColumn'] === 'comment') this.selectFirst();
  }

  /** Also on the way back from a page above: what was done there shows. */
  ionViewWillEnter(): void {
    this.home.init();
  }

  protected clickColumn(index: number): void {
    this.activeColumn.set(this.tabs()[index]);
  }

  protected doRefresh(): void {
    this.home.init();
    const [first] = this.postLists();
    if (this.activeIndex() !== 0) first?.refresh();
    if (this.activeColumn() !== 'post_evaluate') this.ratings.list.refresh();
  }

  protected roleName(between = ''): string {
    const role = this.home.owner_level();
    return role ? roleLabel(role, (key) => this.common.getLangByPath(key), between) : '';
  }

  protected async goToShareGroupInfo(): Promise<void> {
    const { ShareGroupInfoPage } = await import('../../../modal/share-group-info/share-group-info.page');
    const componentProps = { group: this.home.groupData(), members: this.home.groupMember() };
    await this.common.openModal({ component: ShareGroupInfoPage, componentProps, cssClass: 'modal-100 no-backdrop' });
  }

  protected gotoGroupSearch(): void {
    const name = this.home.groupData()?.name || this.common.getLangByPath('community.group.title.search');
    this.common.gotoDetail(`group-search/${this.groupId}`, null, { name });
  }

  protected goToGroupSetting(): void {
    this.home.init(() => {
      const { status, joined = '0' } = this.home.groupData() ?? {};
      const text = (key: string) => this.common.getLangByPath(key);
      if (status !== '1') this.common.openAlert(text('community.resMsg.not_approved'));
      else {
        const name = text('community.group-setting.title.group-setting');
        this.common.gotoDetail(`group-setting/${this.groupId}`, { joined }, { name });
      }
    });
  }

  protected goGroupTask(): void {
    const group_role = this.home.owner_level()?.group_role ?? '';
    const query = { group_id: this.groupId, group_role, identity_level: encodeURIComponent(this.roleName(' ')) };
    const name = this.roleName() + this.common.getLangByPath('community.group.label.task');
    this.common.gotoDetail('group-task', query, { needlogin: true, fullscreen: true, name });
  }

  protected goToIntroduction(): void {
    this.common.gotoDetail(`group-introduction/${this.groupId}`);
  }

  /** Writes a post into this circle, or says what one thinks of it. */
  protected clickFab(): void {
    if (this.activeColumn() === 'post_evaluate') {
      void this.ratings.openComment(() => this.ratingsTab()?.showFirst());
      return;
    }
    const { id, name } = this.home.groupData() ?? { id: this.groupId, name: '' };
    const groupInfo = encodeURIComponent(JSON.stringify({ id, name }));
    this.common.gotoDetail('community/submit-weitie-v2', { groupInfo }, { needlogin: true, fullscreen: true });
  }

  private tellLoss(key: string): void {
    const name = this.home.groupData()?.name ?? '';
    this.common.openAlert(this.common.getLangByPath(key).replace('{{name}}', name));
  }

  private onAnswer(): void {
    this.selectFirst();
    if (this.ratings.list.state() === 'waiting') this.ratings.list.start();
  }

  private selectFirst(): void {
    this.activeColumn.set(this.query['activeColumn'] === 'comment' ? 'post_evaluate' : this.tabs()[0]);
  }
}
