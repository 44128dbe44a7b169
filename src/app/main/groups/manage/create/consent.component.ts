import { Component, inject, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { CommonService } from '../../../../service/common.service';

/** Whoever creates a circle agrees to the rules for circles and to the privacy policy. */
@Component({
  selector: 'app-consent',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" role="checkbox" class="row" [attr.aria-checked]="isGiven()" (click)="isGiven.set(!isGiven())">
      <i class="tick" [class.on]="isGiven()"><svg icon="check" class="i-12"></svg></i>
      {{ 'community.text.iAgree' | translate }}
    </button>
    <button type="button" class="accent" (click)="openRules('GROUP_USER_RULES')">
      {{ 'community.text.userCode' | translate }}
    </button>
    {{ 'community.text.and' | translate }}
    <button type="button" class="accent" (click)="openRules('PRIVACY_POLICY')">
      {{ 'community.text.privacyTerms' | translate }}
    </button>
  `,
  styles: `
    :host {
      flex-wrap: wrap;
      gap: 0 4px;
      padding: 0 var(--vt-edge);
    }
    button {
      min-height: var(--vt-tap);
    }
    .row {
      gap: 8px;
    }
  `,
  host: { class: 'consent' },
})
export class ConsentComponent {
  private readonly common = inject(CommonService);
  readonly isGiven = model(false);

  protected openRules(code: string): void {
    const name = this.common.getLangByPath('community.group.label.detail');
    this.common.gotoDetail(`tabs/cms/detail-by-code/${code}`, null, { name });
  }
}
