import { Component, DestroyRef, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TwoWaysComponent } from '../../components/common/two-ways/two-ways.component';
import { CommonService } from '../../service/common.service';

/** The teacher calls a viewer to the microphone. Nobody answers for him: after two minutes the invitation lapses. */
@Component({
  selector: 'app-agree-rtc-modal',
  imports: [TranslatePipe, TwoWaysComponent],
  template: `
    <h2>{{ 'education.text.hint' | translate }}</h2>
    <app-two-ways
      text=""
      [no]="'education.text.cancel' | translate"
      [yes]="('education.text.liveWarn20' | translate) + '(' + countDown() + 's)'"
      (refused)="closeModal()"
      (agreed)="applyRtc()"
    >
      <button type="button" (click)="applyRtc()">{{ 'education.text.liveWarn18' | translate }}</button>
      <span>{{ 'education.text.liveWarn19' | translate }}</span>
    </app-two-ways>
  `,
  styles: `
    h2 {
      padding: 24px 20px 0;
      font-size: var(--vt-text-title);
      line-height: var(--vt-lead-title);
      text-align: center;
    }
    app-two-ways {
      padding-top: 8px;
    }
    button,
    span {
      display: block;
      width: 100%;
    }
  `,
  host: { '(dismissed)': 'closeModal()' },
})
export class AgreeRtcModalPage {
  private readonly common = inject(CommonService);
  protected readonly countDown = signal(120);
  private readonly timer = setInterval(() => this.tick(), 1000);

  constructor() {
    inject(DestroyRef).onDestroy(() => clearInterval(this.timer));
  }

  ionViewWillLeave(): void {
    clearInterval(this.timer);
  }

  protected applyRtc(): void {
    void this.common.closeModal(true);
  }

  protected closeModal(): void {
    void this.common.closeModal(false);
  }

  private tick(): void {
    if (this.countDown() > 0) this.countDown.update((seconds) => seconds - 1);
    else this.closeModal();
  }
}
