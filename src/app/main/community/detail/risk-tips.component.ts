import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What stands under everything that people write about money. */
@Component({
  selector: 'app-risk-tips',
  imports: [TranslatePipe],
  template: `{{ 'news.text.guaranteesAndCommitments' | translate }}`,
  styles: `
    :host {
      display: block;
      margin-top: 8px;
      font-size: var(--vt-text-small);
      line-height: 1.86;
      color: var(--vt-font-color-050);
    }
  `,
})
export class RiskTipsComponent {}
