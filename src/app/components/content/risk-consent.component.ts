import { booleanAttribute, Component, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';
import { rulesAboveDialog } from './open-rules';

/**
 * Whoever trades agrees to the risk notice and the terms of use first. Both open from here.
 *   <app-risk-consent [(isAgreed)]="isAgreed" />
 */
@Component({
  selector: 'app-risk-consent',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" role="checkbox" [attr.aria-checked]="isAgreed()" (click)="isAgreed.set(!isAgreed())">
      <span class="tick" [class.on]="isAgreed()"><svg icon="check" class="i-12"></svg></span>
      {{ 'modal.label.readAndAgree' | translate }}
    </button>
    <button type="button" class="accent" (click)="gotoCmsDetailByCode('GROUP_USER_RULES')">
      {{ 'modal.label.riskNotice' | translate }}
    </button>
    <span>{{ 'modal.label.and' | translate }}</span>
    <button type="button" class="accent" (click)="gotoCmsDetailByCode('PRIVACY_POLICY')">
      {{ 'modal.label.usageAgreement' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      column-gap: 4px;
      font-size: var(--vt-text-small);
    }
    button {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: 44px;
    }
    /* Two lines stand closer than two buttons would. */
    button,
    span {
      margin-block: -4px;
    }
  `,
})
export class RiskConsentComponent {
  private readonly common = inject(CommonService);
  private readonly openAbove = rulesAboveDialog();
  readonly isAgreed = model.required<boolean>();
  /** A page that opened would lie behind the dialog. */
  readonly inDialog = input(false, { transform: booleanAttribute });

  protected gotoCmsDetailByCode(code: string): void {
    if (this.inDialog()) void this.openAbove(code);
    else this.common.gotoDetail(`tabs/cms/detail-by-code/${code}`);
  }
}
