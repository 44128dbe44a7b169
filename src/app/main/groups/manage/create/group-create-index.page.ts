import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import type { GroupConditionFlags } from '../../../../../../contract/community/group_manage';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { PullComponent } from '../../../../components/long-list/pull.component';
import { whenCertifiedElsewhere } from '../../../../service/certification';
import { CommonService } from '../../../../service/common.service';
import { EventService } from '../../../../service/event.service';
import { HttpService } from '../../../../service/http.service';
import { whenUserChanges } from '../../../../service/user-changes';
import { whenOnline } from '../../../../utils/coming-back';
import { listening } from '../../../../utils/listening';
import { loadAhead } from '../../../../utils/load-ahead';
import { complete, type Gesture } from '../../../../utils/paged-list';
import { storage } from '../../../../utils/storage';
import { stored } from '../../../../utils/stored';
import { certificationOf, conditionList } from './conditions';
import { ConsentComponent } from './consent.component';
import { begunWords, emptyDraft } from './draft';
import { noFees } from '../../../../components/groups/manage/fees';

const [none, free, paid] = [-1, 0, 1];
const institutionGids = ['31', '32'];

/** Which kind of circle the reader may create, and why not. */
@Component({
  selector: 'app-group-create-index',
  imports: [
    ConsentComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PullComponent,
    TranslatePipe,
  ],
  templateUrl: './group-create-index.page.html',
  styleUrl: './group-create-index.page.css',
})
export class GroupCreateIndexPage {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly userinfo = stored('userinfo');

  private readonly flags = signal<Partial<GroupConditionFlags>>({});
  protected readonly condition_list = computed(() => {
    const { institution, gid = '' } = this.userinfo() ?? {};
    const isOfInstitution = !!institution || institutionGids.includes(gid);
    return conditionList(this.flags()).slice(0, isOfInstitution ? 1 : 2);
  });
  protected readonly need_authentication = computed(() => !!certificationOf(this.flags()));
  /** The chosen kind. */
  protected readonly cur_index = signal(none);
  protected readonly ruleRadio = signal(false);
  protected readonly isLoading = signal(true);
  private isCreated = false;

  constructor() {
    listening()(this.events.getGroupCreateData(), ({ code }) => (this.isCreated = code === 'success'));
    whenUserChanges(() => this.load());
    whenOnline(() => this.load());
    whenCertifiedElsewhere(() => this.load());
    loadAhead(() => import('./group-create-info.page'));
  }

  /** Also on the way back: meanwhile the reader may have earned what was missing. */
  ionViewWillEnter(): void {
    if (!this.isCreated) this.load();
  }

  /** The circle stands, and there is nothing left to do here. */
  ionViewDidEnter(): void {
    if (!this.isCreated) return;
    this.events.setGroupCreateData({ code: '0' });
    this.common.gotoBack();
  }

  protected load(gesture?: Gesture): void {
    this.http
      .post('?route=community/group/check_group_condition', {})
      .pipe(
        finalize(() => {
          this.isLoading.set(false);
          complete(gesture);
        }),
      )
      .subscribe({ next: ({ errcode, data }) => errcode === '0' && data && this.take(data), error: () => undefined });
  }

  protected choose(index: number): void {
    if (this.condition_list()[index]?.status === '1') this.cur_index.set(index);
  }

  protected toAuthenticate(): void {
    const place = certificationOf(this.flags());
    if (!place) return;
    this.common.gotoDetail(place.path, null, { needlogin: true, name: this.common.getLangByPath(place.name) });
  }

  protected create(): void {
    const text = (key: string) => this.common.getLangByPath(key);
    const isPaid = this.cur_index() === paid;
    const draft = {
      ...emptyDraft,
      work: String(Math.random()),
      privacy_type: text('community.group.label.open_circle'),
      payvalue: text(isPaid ? 'community.group.label.type_pay' : 'community.group.label.type_feel'),
      questions: ['', '', ''],
      index: '0',
      pay_type: this.cur_index(),
      fees: noFees,
      isPrivate: false,
      // What a crash has left; who leaves by himself gives it up.
      ...begunWords(),
    };
    storage.write('create_group_info', JSON.stringify(draft));
    this.common.gotoDetail('group-create-info', null, { inside: true });
  }

  private take(flags: GroupConditionFlags): void {
    this.flags.set(flags);
    storage.write('check_group_condition', JSON.stringify(flags));
    this.cur_index.set(this.condition_list()[free]?.status === '1' ? free : none);
  }
}
