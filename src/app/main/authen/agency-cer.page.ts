import { Component, computed, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { InstitutionApplication } from '../../../../contract/institution/apply';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../components/common/sign-in-first/sign-in-first.component';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { ownList } from '../../service/own-list';
import { PagedList } from '../../utils/paged-list';
import { SingleRecord } from '../../utils/single-record';
import { stored } from '../../utils/stored';

const withRegulator = '1';
const inSmall = '?x-oss-process=image/resize,limit_0,m_fill,h_204/quality,q_90';

/** What an institution has told the house about itself, and what became of each application. */
@Component({
  selector: 'app-agency-cer',
  imports: [
    DateFormatPipe,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  templateUrl: './agency-cer.page.html',
  styleUrl: './agency-cer.page.css',
})
export class AgencyCerPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly isHideHead = input<unknown>();
  protected readonly token = stored('token');
  protected readonly applyList = new PagedList<InstitutionApplication>({
    idOf: ({ addtime, status }) => `${addtime} ${status}`,
    load: () => this.http.post('?route=institution/apply/get', null),
  });
  protected readonly form = computed(() => this.applyList.items()[0]);
  private readonly types = new SingleRecord(() => this.http.post('?route=institution/index/institution_types', null));
  protected readonly typeName = computed(
    () => this.types.record()?.find(({ code }) => code === this.form()?.type)?.title ?? '',
  );

  /** Keys and values, a picture where `isPicture` says so. */
  protected readonly lines = computed(() => {
    const form = this.form();
    const { contact_phone_area = '', contact_phone = '' } = form ?? {};
    return [
      { label: 'authen.label.agencyName', value: form?.name },
      { label: '', value: form?.icon, isPicture: true },
      { label: 'authen.label.agencyCover', value: form?.cover, isPicture: true },
      { label: 'authen.label.agencyType', value: this.typeName() },
      ...(form?.type === withRegulator ? [{ label: 'authen.label.agencyRegulator', value: form.regulator }] : []),
      { label: 'authen.label.agencyOfficial_linkurl', value: form?.official_linkurl },
      { label: 'authen.label.agencyContact_address', value: form?.contact_address },
      { label: 'authen.label.agencyDocuments', value: form?.documents, isPicture: true },
      { label: 'authen.label.agencyContact_name', value: form?.contact_name },
      { label: 'authen.label.agencyContact_phone', value: `${contact_phone_area} ${contact_phone}`.trim() },
    ];
  });
  protected readonly reviews = {
    waiting: { label: 'authen.label.agencyExamine', look: 'wait' },
    reject: { label: 'authen.label.agencyReject', look: 'no' },
    pass: { label: 'authen.label.agencyPass', look: 'yes' },
  };
  protected readonly inSmall = inSmall;

  constructor() {
    const status = String(inject(ActivatedRoute).snapshot.queryParams['status'] ?? '');
    if (['2', '3'].includes(status)) {
      this.common.openAlertNoHeader(this.common.getLangByPath('authen.label.agencyPleaseTocreator'));
    }
    this.types.load();
    ownList(this.applyList);
  }
}
