/*
 * Draws an activity's title as a button and, on a tap, hands its detail route to CommonService.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Proposal } from '../../../../../contract/cms/proposal';
import { CommonService } from '../../../service/common.service';

/** The activity that a post takes part in. */
@Component({
  selector: 'app-activity',
  imports: [TranslatePipe],
  template: `
    <button type="button" (click)="gotoViewProposal(proposal().id)">
      <span class="tag">{{ 'community.text.activity' | translate }}</span>
      <span class="cut">{{ proposal().title }}</span>
    </button>
  `,
  styles: `
    button {
      position: relative;
      display: flex;
      align-items: center;
      gap: 8px;
      max-width: 100%;
    }
    button::after {
      content: '';
      position: absolute;
      inset: -8px 0;
    }
    button:active {
      opacity: 0.6;
    }
  `,
  host: { class: 'topics' },
})
export class ActivityComponent {
  private readonly common = inject(CommonService);
  /**
   * Just these two fields are read, so a host can pass a smaller object than a whole proposal.
   */
  readonly proposal = input.required<Pick<Proposal, 'id' | 'title'>>();

  protected gotoViewProposal(id: string): void {
    // Without an id the route would end in "detail/" and name no activity, so the tap does
    // nothing.
    if (!id) return;
    const name = this.common.getLangByPath('common.pageTitle.detail');
    // An id of '12' leads to tabs/cms/activity-center/detail/12, with the title looked up at the
    // moment of the tap.
    this.common.gotoDetail(`tabs/cms/activity-center/detail/${id}`, null, { needlogin: false, fullscreen: true, name });
  }
}
