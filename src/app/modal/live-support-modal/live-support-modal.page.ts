import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TwoWaysComponent } from '../../components/common/two-ways/two-ways.component';
import type { BrowserCode } from '../../components/live/rtc-support';
import { CommonService } from '../../service/common.service';

const texts = {
  '1': 'education.text.canSpeak',
  '0': 'education.text.oldBrowser',
  '2': 'education.text.otherBrowser',
  audioDevice: 'education.text.noMicrophone',
  false: 'education.text.noRealTime',
};

/** Whether this device can speak in a live room. If so, it closes with true to apply. */
@Component({
  selector: 'app-live-support-modal',
  imports: [TranslatePipe, TwoWaysComponent],
  template: `
    <app-two-ways
      [text]="text() | translate"
      [no]="(canSpeak() ? 'common.button.cancel' : '') | translate"
      [yes]="(canSpeak() ? 'education.text.applyToSpeak' : 'common.button.know') | translate"
      (refused)="common.closeModal(false)"
      (agreed)="common.closeModal(canSpeak())"
    />
  `,
})
export class LiveSupportModalPage {
  protected readonly common = inject(CommonService);

  /** What the browser says of itself, or that it has no microphone, or no real-time audio. */
  readonly code = input.required<BrowserCode | 'audioDevice' | false>();
  protected readonly canSpeak = computed(() => this.code() === 1);
  protected readonly text = computed(() => texts[`${this.code()}`]);
}
