import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TwoWaysComponent } from '../../components/common/two-ways/two-ways.component';
import { CommonService } from '../../service/common.service';

/** Tells a viewer that he was taken off the microphone. */
@Component({
  selector: 'app-live-notice-modal',
  imports: [TranslatePipe, TwoWaysComponent],
  template: `
    <app-two-ways
      [text]="'education.text.takenOffMicrophone' | translate"
      [yes]="'common.button.know' | translate"
      (agreed)="common.closeModal()"
    />
  `,
})
export class LiveNoticeModalPage {
  protected readonly common = inject(CommonService);
}
