import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TwoWaysComponent } from '../../components/common/two-ways/two-ways.component';
import { CommonService } from '../../service/common.service';

/** While the teacher hasn't answered an application. Closes with true to withdraw it. */
@Component({
  selector: 'app-applied-rtc-modal',
  imports: [TranslatePipe, TwoWaysComponent],
  template: `
    <app-two-ways
      [text]="'education.text.liveModalWarn1' | translate"
      [no]="'education.text.liveModalWarn5' | translate"
      [yes]="'education.text.liveModalWarn6' | translate"
      (refused)="common.closeModal(true)"
      (agreed)="common.closeModal(false)"
    >
      <br />{{ 'education.text.liveModalWarn2' | translate }}
    </app-two-ways>
  `,
})
export class AppliedRtcModalPage {
  protected readonly common = inject(CommonService);
}
