import { Component, type ElementRef, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import '../../../components/common/areas';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';

/** What the server calls these presents. */
const name = '生日奖励';

/** A greeting with presents, on one's birthday. */
@Component({
  selector: 'app-birthday-reward',
  imports: [IconDirective, IonContent, TranslatePipe, UserAvatarComponent],
  templateUrl: './birthday-reward.page.html',
  styleUrl: './birthday-reward.page.css',
})
export class BirthdayRewardPage {
  protected readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly shareDom = viewChild.required<ElementRef<HTMLElement>>('shareDom');

  protected readonly userInfo = stored('userinfo');
  protected readonly rewardData = new SingleRecord(() =>
    this.http.post('?route=achievement/user_rule_set/get_rule_set', { name }),
  );
  protected readonly sending = new Sending();

  constructor() {
    this.rewardData.load();
  }

  /** The API client says why when there is nothing to have. */
  protected claim(): void {
    const request = sendOnce(`birthday ${new Date().getFullYear()}`, (request_id) =>
      this.http.post('?route=achievement/user_rule_set/rule_set_reward', { name, request_id }),
    );
    this.sending.run(request, () => {
      this.common.openSuccessToast(this.common.getLangByPath('task.tips.gotPresents'));
      this.leaving.goBack();
    });
  }

  protected async share(): Promise<void> {
    const { ShareHtmlCanvasPage } = await import('../../../modal/share-html-canvas/share-html-canvas.page');
    const shareData = {
      name: this.common.getLangByPath('task.text.happyBirthday'),
      description: this.common.getLangByPath('task.text.birthdayGift'),
    };
    await this.common.openModal({
      component: ShareHtmlCanvasPage,
      componentProps: { dom: this.shareDom().nativeElement, shareData },
      cssClass: 'modal-100 no-safe-area-top no-backdrop',
    });
  }
}
