import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Qualification } from '../../../../../contract/members/creator_auth';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { Certification, whenCertifiedElsewhere } from '../../../service/certification';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { Sending } from '../../../service/sending';
import { UcenterService } from '../../../service/ucenter.service';
import { loadAhead } from '../../../utils/load-ahead';
import { PagedList } from '../../../utils/paged-list';
import { getQualificationLogoByCode, getQualificationNameByCode } from '../../../utils/qualifications';
import { stored } from '../../../utils/stored';
import { stateOf } from './qualification-states';

const path = '/authen/user-qualification';

/** What the reader has proved, or wants to, and which of it stands beside his name. */
@Component({
  selector: 'app-user-qualification',
  imports: [
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    SignInFirstComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './user-qualification.page.html',
  styleUrl: './user-qualification.page.css',
})
export class UserQualificationPage {
  private readonly certification = inject(Certification);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  private readonly changing = new Sending();

  protected readonly token = stored('token');
  protected readonly userInfo = stored('userinfo');
  protected readonly uploadRelus = signal(false);
  protected readonly data = new PagedList<Qualification>({
    idOf: ({ id }) => id,
    load: () => this.http.post('?route=members/creator_auth/qualification_list', { status: '' }),
    refreshDelay: 1500,
  });
  protected readonly stateOf = stateOf;
  protected readonly logoOf = getQualificationLogoByCode;
  protected readonly nameOf = getQualificationNameByCode;

  constructor() {
    ownList(this.data);
    whenCertifiedElsewhere(() => this.data.state() === 'shown' && this.data.start());
    loadAhead(
      () => import('./upload-qualification-files.page'),
      () => import('./qualification-detail.page'),
    );
  }

  /** Something was sent above this page, or a review has ended meanwhile. */
  ionViewWillEnter(): void {
    this.data.lookAgain();
  }

  protected gotoDetail({ id, status }: Qualification): void {
    if (status === '4') this.open('upload', 'authen.qualification.detail.addInfo', { id });
    else this.open('detail', 'authen.qualification.detail.title', { id });
  }

  protected uploadNow(): void {
    this.open('upload', 'authen.qualification.detail.newApplication');
  }

  protected show(id: string, is_show: '0' | '1'): void {
    if (!id) return;
    this.changing.run(this.http.post('?route=members/creator_auth/do_show', { id, is_show }), () => {
      const shown = (row: Qualification) => ({ ...row, is_show: row.id === id ? is_show : ('0' as const) });
      this.data.items.update((rows) => rows.map(shown));
      this.ucenterService.updateUserinfo();
    });
  }

  protected doDel({ id }: Qualification): void {
    const text = (key: string) => this.common.getLangByPath(key);
    this.common.openDeleteConfirm(text('authen.label.tips'), text('authen.label.deleteRecord'), () =>
      this.changing.run(this.http.post('?route=members/creator_auth/do_del', { id }), () => {
        this.data.remove((row) => row.id === id);
        this.certification.status.load();
        this.ucenterService.updateUserinfo();
      }),
    );
  }

  private open(page: string, title: string, query: { id: string } | null = null): void {
    this.common.gotoDetail(`${path}/${page}`, query, { needlogin: true, name: this.common.getLangByPath(title) });
  }
}
