import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY } from 'rxjs';
import { ChoiceRowComponent } from '../../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { UseExpansionPopoverComponent } from '../../../../components/groups/manage/use-expansion-popover.component';
import { CountedPipe } from '../../../../pipes/counted.pipe';
import { CommonService, type QueryParams } from '../../../../service/common.service';
import { CircleRecord } from '../../../../service/groups/circle-record';
import { CircleSwitches } from '../../../../service/groups/circle-switches';
import { Circles } from '../../../../service/groups/circles';
import { MembershipChanges } from '../../../../service/groups/membership-changes';
import { isFeeBased } from '../../../../service/groups/prices';
import { HttpService } from '../../../../service/http.service';
import { Leaving } from '../../../../service/leaving';
import { listening } from '../../../../utils/listening';
import { loadAhead } from '../../../../utils/load-ahead';
import { SingleRecord } from '../../../../utils/single-record';
import { stored } from '../../../../utils/stored';

/** What the reader can do with a circle, by what he is in it. */
@Component({
  selector: 'app-group-setting',
  imports: [
    ChoiceRowComponent,
    CountedPipe,
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    TranslatePipe,
    UseExpansionPopoverComponent,
  ],
  templateUrl: './group-setting.page.html',
  styleUrl: './group-setting.page.css',
})
export class GroupSettingPage {
  private readonly circles = inject(Circles);
  private readonly switches = inject(CircleSwitches);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly query = this.route.queryParams as { joined?: string; code?: string };
  private readonly userinfo = stored('userinfo');

  protected readonly record = new CircleRecord(String(this.route.params['id']));
  protected readonly detailData = this.record.circle;
  /** The address is a first guess. */
  protected readonly joined = computed(() => this.detailData()?.joined ?? this.query.joined);
  private readonly isMember = computed(() => !!this.userinfo() && this.joined() === '1');
  protected readonly isOwner = computed(() => {
    const uid = this.userinfo()?.uid;
    return !!uid && this.detailData()?.create_uid === uid;
  });
  protected readonly isAdmin = computed(
    () => this.detailData()?.admin_person.includes(this.userinfo()?.uid ?? '') ?? false,
  );
  protected readonly isFeeBasedGroup = computed(() => isFeeBased(this.detailData()));
  protected readonly hasInformation = computed(() => ['1', '3'].includes(this.detailData()?.status ?? ''));
  protected readonly toggleChecked = computed(() => this.wish() ?? this.detailData()?.accept_notice === '1');
  protected readonly showPopoverUseExpansion = signal(false);

  /** How the reader has left the switch, whatever the server has made of it. */
  private readonly wish = signal<boolean | undefined>(undefined);
  /** What a member has done here. */
  private readonly card = new SingleRecord(() =>
    this.isMember() ? this.http.post('?route=community/group/my_card_group', { group_id: this.record.id }) : EMPTY,
  );
  private isLeaving = false;

  constructor() {
    // Who has left the circle here, or dissolved it, has nothing left to set.
    listening()(inject(MembershipChanges), ({ id, isMember }) => {
      if (this.isLeaving && id === this.record.id && !isMember) this.leaving.goBack();
    });
    effect(() => {
      this.isMember();
      this.wish.set(undefined);
      untracked(() => this.card.renew());
    });
    loadAhead(
      () => import('../member-management/member-management.page'),
      () => import('../group-information/group-information.page'),
      () => (this.isAdmin() ? import('../content-management/content-management.page') : Promise.resolve()),
      () => (this.isOwner() ? import('../data-analysis/data-analysis.page') : Promise.resolve()),
    );
  }

  /** Also on the way back: meanwhile the members may be others, and the reader no administrator any more. */
  ionViewWillEnter(): void {
    this.record.load();
    if (this.card.record()) this.card.load();
  }

  protected async openShareModal(): Promise<void> {
    const { ShareGroupUserinfoPage } = await import('../../../../modal/share-group-userinfo/share-group-userinfo.page');
    const componentProps = { usersumary: this.card.record() ?? null, data: this.detailData() };
    const cssClass = 'modal-100 no-safe-area-top no-backdrop';
    if (this.detailData()) await this.common.openModal({ component: ShareGroupUserinfoPage, componentProps, cssClass });
  }

  protected goToInformation(): void {
    const name = this.common.getLangByPath('groupSetting.title.information');
    this.common.gotoDetail(`group-information/${this.record.id}`, this.code(), { fullscreen: true, name });
  }

  protected goToRules(): void {
    const name = this.common.getLangByPath('common.pageTitle.detail');
    this.common.gotoDetail('tabs/cms/detail-by-code/GROUP_USER_RULES', null, { needlogin: false, name });
  }

  protected goToMembers(): void {
    const { create_uid = '', pay_type = '0' } = this.detailData() ?? {};
    const name = this.common.getLangByPath('groupSetting.title.member');
    const query = { groupId: this.record.id, create_uid, pay_type };
    this.common.gotoDetail('member-management', query, { needlogin: true, name });
  }

  protected goToContent(): void {
    const { create_uid = '' } = this.detailData() ?? {};
    const name = this.common.getLangByPath('groupSetting.title.content');
    const config = { needlogin: true, fullscreen: true, name };
    this.common.gotoDetail('content-management', { groupId: this.record.id, create_uid }, config);
  }

  protected goToAnalysis(): void {
    this.open(`data-analysis/${this.record.id}`, 'groupSetting.title.analysis');
  }

  protected goToEvaluation(): void {
    this.open(`evaluation-management/${this.record.id}`, 'groupSetting.title.evaluation');
  }

  protected toggleChange(): void {
    this.wish.set(!this.toggleChecked());
    this.switches.acceptNotice(this.record.id, this.toggleChecked());
  }

  protected groupOut(): void {
    const circle = this.detailData();
    this.isLeaving = true;
    if (circle) this.circles.leave(circle);
  }

  protected groupDissolution(): void {
    const circle = this.detailData();
    this.isLeaving = true;
    if (circle) this.circles.dissolve(circle);
  }

  private open(path: string, title: string): void {
    this.common.gotoDetail(path, this.code(), { needlogin: true, name: this.common.getLangByPath(title) });
  }

  private code(): QueryParams | null {
    const { code } = this.query;
    return code ? { code } : null;
  }
}
