import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** An empty list says so. What stands between the tags is the next step. */
@Component({
  selector: 'app-no-data',
  imports: [TranslatePipe],
  template: `
    <div class="nothing" [style.padding]="margin()">
      <img src="assets/images/empty_icon.png" alt="" />
      <p>{{ msg() || ('common.tips.nothingYet' | translate) }}</p>
      <ng-content />
    </div>
  `,
  styles: `
    img {
      width: auto;
      max-width: var(--picture, 200px);
      height: auto;
    }
    /* The words stay in sight, also below a film. */
    @media (max-height: 600px) {
      img {
        max-height: 72px;
      }
    }
    p {
      padding-inline: var(--vt-edge);
      font-size: 0.875rem;
      line-height: var(--vt-lead-body);
      color: var(--vt-font-color-100);
    }
  `,
})
export class NoDataComponent {
  readonly msg = input<string | null | undefined>('');
  /** One to four lengths, as for a margin. */
  readonly margin = input('80px 0px 0px 0px');
}
