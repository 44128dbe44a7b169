import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProposalDetails } from '../../../../../contract/cms/proposal';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PostListComponent } from '../../../components/community/post-list.component';
import { TopicPages } from '../../../components/community/topics/topic-pages';
import { ContestDocument } from '../../../components/contest/contest-document';
import { passingTimes } from '../../../components/contest/passing-times';
import { CoverPageComponent } from '../../../components/cover-page/cover-page.component';
import { PlainTab, TabListsDirective } from '../../../components/cover-page/tab-lists.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { postList } from '../../../service/posts/post-list';
import { whenUserChanges } from '../../../service/user-changes';
import { loadAhead } from '../../../utils/load-ahead';
import { plainText } from '../../../utils/plain-text';
import { SingleRecord } from '../../../utils/single-record';
import { Joining } from './joining';

/** An activity, above all a contest: its articles, what it is about, its rules, and the way to join. */
@Component({
  selector: 'app-activity-center-detail',
  imports: [
    CoverPageComponent,
    DateFormatPipe,
    IconDirective,
    IonFooter,
    ListStateComponent,
    PostListComponent,
    SafeHtmlPipe,
    TabListsDirective,
    TranslatePipe,
  ],
  templateUrl: './activity-center-detail.page.html',
  styleUrl: './activity-center-detail.page.css',
})
export class ActivityCenterDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly topics = inject(TopicPages);
  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');

  protected readonly activity = new SingleRecord<ProposalDetails[]>(() =>
    this.http.post('?route=cms/proposal/get_proposal_details', { id: this.id }),
  );
  protected readonly item = computed(() => this.activity.record()?.[0]);
  protected readonly isMissing = computed(() => !this.item() && this.activity.state() !== 'loading');
  protected readonly document = new ContestDocument();
  protected readonly JSONdata = this.document.data;
  protected readonly joining = new Joining();
  protected readonly articles = postList(() => ({ join_proposal_id: this.id, sort: 'new' }));
  protected readonly texts = [new PlainTab(), new PlainTab()];
  /** 0 articles, 1 information, 2 rules. */
  protected readonly selectedType = signal(0);

  private readonly now = passingTimes(
    computed(() => {
      const { join_btime, join_etime, btime, etime } = this.item() ?? {};
      return [join_btime, join_etime, btime, etime].map((time) => Number(time) * 1000);
    }),
    () => this.activity.load(),
  );
  protected readonly hasEnded = computed(() => Number(this.item()?.etime) * 1000 <= this.now());
  protected readonly type_sign = computed(() => Number(this.item()?.btime) * 1000 <= this.now() && !this.hasEnded());
  protected readonly isContest = computed(() => this.item()?.is_contest === '1');
  /** An activity with which one can still do something: articles that are over can only be read. */
  protected readonly offer = computed(() => (this.hasEnded() && !this.isContest() ? undefined : this.item()));
  /** Whoever has signed up, or comes too late, is led to the contest. */
  protected readonly isOnlyForLooking = computed(() => {
    const item = this.item();
    return this.isContest() && (!!item?.join_status || Number(item?.join_etime) * 1000 <= this.now());
  });
  /** He has signed up and can't take part yet. */
  protected readonly needsAccount = computed(
    () => this.isContest() && !this.hasEnded() && !!this.item()?.join_status && this.item()?.has_account === '0',
  );

  /** It names the file of the contest. */
  private readonly code = computed(() => this.item()?.code);

  constructor() {
    this.activity.load();
    effect(() => {
      const code = this.code();
      if (code) untracked(() => this.document.getData(code));
    });
    loadAhead(() => import('../contest/trade-match.page'));
    whenUserChanges(() => this.activity.load());
  }

  /** On the way back from the editor or from linking an account. */
  ionViewWillEnter(): void {
    if (this.item()) this.activity.load();
  }

  protected gotoContest(): void {
    const code = this.item()?.code;
    if (code) this.common.gotoDetail(`activity/trade-match-code/${code}`, null, { needlogin: false, fullscreen: true });
  }

  protected gotoJoin(event: Event): void {
    const item = this.item();
    if (!item) return;
    if (this.needsAccount()) this.common.gotoDetail('tabs/ucenter/trade/trade-account/bind', null, { needlogin: true });
    else if (this.isOnlyForLooking()) this.gotoContest();
    else void this.joining.join(item, this.JSONdata() ?? {}, event, () => this.activity.load());
  }

  protected async goToShareInfo(): Promise<void> {
    const item = this.item();
    if (!item) return;
    const { ActivitySharePage } = await import('../../../modal/share-activity/activity-share.page');
    const componentProps = { title: item.title, shareContent: plainText(item.info), share_image: item.image };
    await this.common.openModal({ component: ActivitySharePage, componentProps, cssClass: 'modal-100 no-backdrop' });
  }
}
