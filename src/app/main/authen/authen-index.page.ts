import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CertificationStatus } from '../../../../contract/members/creator_auth';
import { IconDirective } from '../../components/common/icon/icon.directive';
import type { IconName } from '../../components/common/icon/icons';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../components/common/sign-in-first/sign-in-first.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { PullComponent } from '../../components/long-list/pull.component';
import { shownCertification } from '../../service/certification';
import { CommonService, type QueryParams } from '../../service/common.service';
import { whenAwake } from '../../utils/coming-back';
import { loadAhead } from '../../utils/load-ahead';
import { type Gesture, renewAfterPull } from '../../utils/paged-list';
import { stored } from '../../utils/stored';
import { blockOf } from './status-block';

interface Row {
  icon: IconName;
  /** Keys. */
  title: string;
  text: string;
  field: keyof CertificationStatus;
  open: () => void;
}

/** The reader's four certifications, and the way to each. */
@Component({
  selector: 'app-authen-index',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    SignInFirstComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './authen-index.page.html',
  styleUrl: './authen-index.page.css',
})
export class AuthenIndexPage {
  private readonly common = inject(CommonService);

  protected readonly token = stored('token');
  protected readonly userInfo = stored('userinfo');
  protected readonly statusData = shownCertification();
  protected readonly blockOf = blockOf;

  protected readonly sections: { title: string; rows: Row[] }[] = [
    {
      title: 'authen.label.personalCer',
      rows: [
        {
          ...{ icon: 'card', title: 'authen.label.readName', text: 'authen.label.readNameLabel' },
          ...{ field: 'identity_status', open: () => this.toRealName() },
        },
        {
          ...{ icon: 'medal', title: 'authen.label.qualificationCer', text: 'authen.label.qualificationLabel' },
          ...{ field: 'qualification_status', open: () => this.toUserQualification() },
        },
        {
          ...{ icon: 'pen', title: 'authen.label.creatorCer', text: 'authen.label.creatorLabel' },
          ...{ field: 'creator_status', open: () => this.toTransmittal() },
        },
      ],
    },
    {
      title: 'authen.label.institutionCer',
      rows: [
        {
          ...{ icon: 'bank', title: 'authen.label.institutionCer', text: 'authen.label.institutionLabel' },
          ...{ field: 'institution_status', open: () => this.toAgency() },
        },
      ],
    },
  ];

  constructor() {
    // Reviews take longer than people look at a page.
    whenAwake(() => this.statusData.lookAgain());
    loadAhead(
      () => import('./real-name/real-name.page'),
      () => import('./qualification/user-qualification.page'),
      () => import('./creator-auth.page'),
    );
  }

  /** A review may have ended while another page was in front. */
  ionViewWillEnter(): void {
    this.statusData.load();
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => this.statusData.load());
  }

  protected async toDetail(): Promise<void> {
    const { CreatorRulesPage: component } = await import('../../modal/creator-rules/creator-rules.page');
    await this.common.openModal({ component, cssClass: 'modal-40 no-safe-area-top' });
  }

  private toRealName(): void {
    this.open('/authen/real-name', 'authen.title.realName');
  }

  private toUserQualification(): void {
    this.open('/authen/user-qualification', 'authen.title.userQualification');
  }

  private toTransmittal(): void {
    this.open('/authen/creator-auth', 'authen.title.creator');
  }

  private toAgency(): void {
    const status = this.statusData.record()?.institution_status;
    if (status === 'null') this.common.openAlertNoHeader(this.common.getLangByPath('authen.label.toCreator'));
    else if (status) this.open('authen/agency-cer', 'authen.title.agency', { status });
  }

  private open(path: string, title: string, query: QueryParams | null = null): void {
    this.common.gotoDetail(path, query, { needlogin: true, name: this.common.getLangByPath(title) });
  }
}
