import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaQuestion } from '../../../../../contract/qa/question';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ReportFlow } from '../../../components/community/report-flow';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { storage } from '../../../utils/storage';

/** What one can do with a question: take back one's own, report that of somebody else. */
@Component({
  selector: 'app-qa-list-item-popover',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (isOwn()) {
      <button type="button" (click)="remove()">
        <svg icon="trash" class="i-20"></svg>{{ 'common.button.delete' | translate }}
      </button>
    } @else {
      <button type="button" (click)="report()">
        <svg icon="flag" class="i-20"></svg>{{ 'community.text.report' | translate }}
      </button>
    }
  `,
  host: { class: 'menu' },
  styles: ':host { width: auto; box-shadow: none; }',
})
export class QaListItemPopoverComponent {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly reports = inject(ReportFlow);
  readonly item = input.required<Pick<QaQuestion, 'id' | 'uid'>>();

  protected isOwn(): boolean {
    return this.item().uid === storage.read('userinfo')?.uid;
  }

  protected remove(): void {
    this.communityService.deleteQa(this.item().id);
    void this.common.closePopover();
  }

  protected report(): void {
    void this.reports.complain('question', this.item().id);
    void this.common.closePopover();
  }
}
