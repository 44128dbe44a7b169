import { Component, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { CommonService } from '../../service/common.service';

/** Whoever applies has read the rules, which open from here. */
@Component({
  selector: 'app-agreement',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" role="checkbox" [attr.aria-checked]="isGiven()" (click)="isGiven.set(!isGiven())">
      <i class="tick" [class.on]="isGiven()"><svg icon="check" class="i-12"></svg></i>
      {{ 'authen.label.readAndAgree' | translate }}
    </button>
    <button type="button" class="accent" (click)="gotoCMS()">{{ label() }}</button>
  `,
  styles: `
    :host {
      flex-wrap: wrap;
      gap: 0 4px;
      padding: 0 var(--vt-edge);
    }
    button {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: var(--vt-tap);
    }
  `,
  host: { class: 'consent' },
})
export class AgreementComponent {
  private readonly common = inject(CommonService);
  readonly isGiven = model.required<boolean>();
  readonly label = input.required<string>();
  /** Of the text. */
  readonly code = input.required<string>();
  /** What a host application writes over it. */
  readonly name = input('');

  protected gotoCMS(): void {
    const name = this.name();
    this.common.gotoDetail(`tabs/cms/detail-by-code/${this.code()}`, null, name ? { name } : {});
  }
}
