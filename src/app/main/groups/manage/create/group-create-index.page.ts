import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { PullComponent } from '../../../../components/long-list/pull.component';
import { whenCertifiedElsewhere } from '../../../../service/certification';
import { CommonService } from '../../../../service/common.service';
import { EventService } from '../../../../service/event.service';
import { HttpService } from '../../../../service/http.service';
import { ownRecord } from '../../../../service/own-record';
import { listening } from '../../../../utils/listening';
import { loadAhead } from '../../../../utils/load-ahead';
import { storage } from '../../../../utils/storage';
import { stored } from '../../../../utils/stored';
import { upToDate } from '../../../../utils/up-to-date';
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
    ListStateComponent,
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

  protected readonly conditions = ownRecord(() =>
    this.http.post('?route=community/group/check_group_condition', {}).pipe(
      upToDate(),
      tap(({ data }) => data && storage.write('check_group_condition', JSON.stringify(data))),
    ),
  );
  /** Which rules are met isn't known. */
  protected readonly isMissing = computed(
    () => !this.conditions.record() && (!this.userinfo() || this.conditions.state() !== 'loading'),
  );
  private readonly flags = computed(() => this.conditions.record() ?? {});
  protected readonly condition_list = computed(() => {
    const { institution, gid = '' } = this.userinfo() ?? {};
    const isOfInstitution = !!institution || institutionGids.includes(gid);
    return conditionList(this.flags()).slice(0, isOfInstitution ? 1 : 2);
  });
  protected readonly need_authentication = computed(() => !!certificationOf(this.flags()));
  /** The chosen kind. */
  protected readonly cur_index = linkedSignal(() => (this.condition_list()[free]?.status === '1' ? free : none));
  protected readonly ruleRadio = signal(false);
  private isCreated = false;

  constructor() {
    listening()(this.events.getGroupCreateData(), ({ code }) => (this.isCreated = code === 'success'));
    whenCertifiedElsewhere(() => this.conditions.load());
    loadAhead(() => import('./group-create-info.page'));
  }

  /** Also on the way back: meanwhile the reader may have earned what was missing. */
  ionViewWillEnter(): void {
    if (!this.isCreated) this.conditions.lookAgain();
  }

  /** The circle stands, and there is nothing left to do here. */
  ionViewDidEnter(): void {
    if (!this.isCreated) return;
    this.events.setGroupCreateData({ code: '0' });
    this.common.gotoBack();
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
}
