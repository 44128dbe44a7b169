import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CommonService } from '../../../service/common.service';

/** Beside a heading: leads to how the figures are counted. */
@Component({
  selector: 'app-figures-help',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'creator.label.help' | translate" (click)="gotoHelp()">
      <svg icon="help" class="i-16"></svg>
    </button>
  `,
  styles: `
    :host {
      flex: none;
      margin: 0 -14px;
    }
    button {
      display: grid;
      place-items: center;
      width: var(--vt-tap);
      height: var(--vt-tap);
      color: var(--vt-font-color-050);
    }
  `,
})
export class FiguresHelpComponent {
  private readonly common = inject(CommonService);

  protected gotoHelp(): void {
    this.common.gotoDetail('tabs/cms/detail-by-code/ANALYSTIC_HELP');
  }
}
