import { inject, Injectable } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { UcenterService } from '../../service/ucenter.service';

/** Blocks somebody after asking, or no longer; all lists hear of it. A guest is asked to sign in. */
@Injectable({ providedIn: 'root' })
export class Blocking {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);

  /** `confirmed` runs when the question is answered, before the server has heard of it. */
  block(uid: string, confirmed?: () => void): void {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    const say = () => this.common.openSuccessToast(this.common.getLangByPath('ucenter.resMsg.blocked'));
    this.common.openConfirm(this.common.getLangByPath('qa.label.DoYouWantToBlockUsers'), () => {
      this.ucenterService.banuser(uid, say);
      confirmed?.();
    });
  }

  unblock({ uid, nickname }: { uid: string; nickname: string }): void {
    const question = this.common.getLangByPath('ucenter.label.unshielded');
    this.common.openConfirm(`${question}"${nickname}"`, () => this.ucenterService.cancelBanuser(uid));
  }
}
