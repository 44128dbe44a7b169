import { booleanAttribute, Component, computed, type ElementRef, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { InvitationCode } from '../../../../../contract/members/invitation_code';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { copyText } from '../../../utils/copy-text';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';

/** The style of a kind, on the invitation page and in the history. */
export const kinds = {
  '1': { heading: 'invitation.label.OrdinaryInvitation', group: 'invita-ordinary', card: 'ordinary' },
  '2': { heading: 'invitation.label.LimitedTimeIncentive', group: 'invita-limit', card: 'limit' },
  '3': { heading: 'invitation.label.PromotionIncentives', group: 'invita-exten', card: 'exten' },
} as const;

const states: Record<string, string> = {
  '2': 'invitation.label.running',
  '3': 'invitation.label.over',
};

/** A code that one hands on; in the history with what became of it. */
@Component({
  selector: 'app-invitation-card',
  imports: [DateFormatPipe, IconDirective, TranslatePipe],
  template: `
    @let one = code();
    @if (one.title && one.type !== '1') {
      <p class="small ink-070">{{ one.title }}</p>
    }
    <div class="row">
      <span class="code grow">{{ one.code }}</span>
      @if (!isPast() || one.share_url) {
        <span class="ways">
          <button type="button" class="btn mini plain" (click)="copy()">
            <svg icon="copy" class="i-12"></svg>{{ 'invitation.label.copy' | translate }}
          </button>
          <button type="button" class="btn mini soft" (click)="share()">
            {{ 'invitation.label.share' | translate }}
          </button>
        </span>
      }
    </div>
    <p class="when num">
      @if (countsUses()) {
        {{ 'invitation.label.used' | translate }} {{ one.remain }}{{ 'invitation.label.times' | translate }}
      } @else {
        {{ 'invitation.label.remain' | translate }}{{ one.remain }}{{ 'invitation.label.usable' | translate }}
      }
      |
      @if (one.end_time) {
        {{ one.end_time | dateFormat: 'yyyy-MM-dd hh:mm' }}
      }
      @if (isPast()) {
        <span class="tag">{{ state() | translate }}</span>
      } @else {
        {{ (one.end_time ? 'invitation.label.preValid' : 'invitation.label.permanentlyValid') | translate }}
      }
    </p>
    @if (one.invite_award) {
      <div class="brings">
        <svg icon="gift" class="i-16"></svg>{{ 'invitation.label.SuccessfullyInvitedToObtain' | translate }}
        {{ one.invite_award }}
      </div>
    }
    <input #field class="off-screen" tabindex="-1" aria-hidden="true" readonly />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      margin: 0 var(--vt-edge) 8px;
      padding: 12px;
      border-radius: var(--vt-radius-card);
      background: var(--vt-card);
      overflow: hidden;
    }
    .code {
      flex: 1 0 auto;
      font-size: var(--vt-text-head);
      line-height: var(--vt-lead-head);
      font-weight: var(--vt-weight-strong);
      letter-spacing: 0.08em;
      user-select: text;
    }
    /* A code is never cut. */
    .row {
      flex-wrap: wrap;
      gap: 4px 8px;
    }
    .ways {
      display: flex;
      gap: 8px;
    }
    .brings {
      display: flex;
      align-items: center;
      gap: 4px;
      margin-top: 12px;
      padding-top: 8px;
      border-top: var(--vt-hair) solid var(--vt-line);
      font-size: var(--vt-text-small);
      color: var(--vt-coin);
    }
    .off-screen {
      position: absolute;
      left: -999px;
    }
  `,
  host: { '[class]': 'kinds[code().type].card' },
})
export class InvitationCardComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  readonly code = input.required<InvitationCode>();
  readonly isPast = input(false, { transform: booleanAttribute });
  /** The history's filter for used codes counts uses in place of what is left. */
  readonly countsUses = input(false);
  protected readonly kinds = kinds;
  protected readonly state = computed(() => states[this.code().activity_status] ?? 'invitation.label.permanentlyValid');

  protected async copy(): Promise<void> {
    const { code } = this.code();
    const isCopied = !!code && (await copyText(Promise.resolve(code), this.field().nativeElement));
    if (isCopied) this.common.openSuccessToast(this.common.getLangByPath('education.resMsg.copySucceeded'));
  }

  protected async share(): Promise<void> {
    if (!this.http.getToken()) return this.common.openLoginPage();
    const { ShareImgPage } = await import('../../../modal/share-img/share-img.page');
    await this.common.openModal({
      component: ShareImgPage,
      componentProps: { data: this.code() },
      cssClass: 'modal-100 no-safe-area-top no-backdrop',
    });
  }
}
