import { booleanAttribute, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TwoWaysComponent } from '../../components/common/two-ways/two-ways.component';
import { CommonService } from '../../service/common.service';

/** Asks before somebody leaves the microphone. Closes with true for that. */
@Component({
  selector: 'app-close-rtc-modal',
  imports: [TranslatePipe, TwoWaysComponent],
  template: `
    <app-two-ways
      [text]="'education.text.liveModalWarn3' | translate"
      [no]="'common.button.cancel' | translate"
      [yes]="'common.button.confirm' | translate"
      (refused)="common.closeModal(false)"
      (agreed)="common.closeModal(true)"
    >
      <br />{{ (isElsewhere() ? 'education.text.speaksElsewhere' : 'education.text.liveModalWarn4') | translate }}
    </app-two-ways>
  `,
})
export class CloseRtcModalPage {
  protected readonly common = inject(CommonService);
  readonly isElsewhere = input(false, { transform: booleanAttribute });
}
