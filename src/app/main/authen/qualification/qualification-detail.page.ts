import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownRecord } from '../../../service/own-record';
import { getQualificationNameByCode } from '../../../utils/qualifications';
import { furtherPictures, stateOf } from './qualification-states';

const inSmall = '?x-oss-process=image/resize,limit_0,m_fill,w_200,h_200/quality,q_90';

/** A qualification as it was sent, and what the reviewer says. */
@Component({
  selector: 'app-qualification-detail',
  imports: [
    DateFormatPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './qualification-detail.page.html',
  styleUrl: './qualification-detail.page.css',
})
export class QualificationDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly id = String(inject(ActivatedRoute).snapshot.queryParams['id'] ?? '');

  protected readonly detail = ownRecord(() =>
    this.http.post('?route=members/creator_auth/get_qualification', { id: this.id }),
  );
  protected readonly pictures = computed(() => {
    const record = this.detail.record();
    return record ? [...record.hyperlinks, ...record.trade_log, ...furtherPictures(record)] : [];
  });
  protected readonly getQualificationByCode = getQualificationNameByCode;
  protected readonly stateOf = stateOf;
  protected readonly inSmall = inSmall;

  /** With the old words and proofs, in the place of this page. */
  protected applyAgain(): void {
    const name = this.common.getLangByPath('authen.qualification.detail.newApplication');
    const options = { needlogin: true, name, instead: { below: 0 } };
    this.common.gotoDetail('authen/user-qualification/upload', { former: this.id }, options);
  }

  protected async preview(url: string): Promise<void> {
    const { PreivewSingleImagePage: component } =
      await import('../../../modal/preivew-single-image/preivew-single-image.page');
    await this.common.openModal({ component, componentProps: { url } });
  }

  /** A file is somebody's: nothing but a web address is opened. */
  protected openFile(url: string): void {
    const address = URL.canParse(url, location.href) && new URL(url, location.href);
    if (address && ['http:', 'https:'].includes(address.protocol)) window.open(address.href, '_blank', 'location=yes');
  }
}
