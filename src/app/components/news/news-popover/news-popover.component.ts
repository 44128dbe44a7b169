import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import type { News } from '../../../service/news-articles';
import { IconDirective } from '../../common/icon/icon.directive';
import { ReportFlow } from '../../community/report-flow';

/** What a reader can do with a news article, in a small menu. */
@Component({
  selector: 'app-news-popover',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button (click)="inAppShare()">
      <svg icon="forward" class="i-20"></svg>{{ 'community.group.label.site_forward' | translate }}
    </button>
    <button (click)="inFontSet()">
      <svg icon="letters" class="i-20"></svg>{{ 'common.label.fontSize' | translate }}
    </button>
    <button (click)="complain()"><svg icon="flag" class="i-20"></svg>{{ 'news.text.report' | translate }}</button>
  `,
  styleUrl: '../../community/community-popover/community-popover.component.css',
  host: { class: 'menu' },
})
export class NewsPopoverComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly reports = inject(ReportFlow);
  readonly item = input.required<News>();

  /** A guest comes back to this menu after signing in. */
  protected async inAppShare(): Promise<void> {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    await this.common.closePopover();
    this.common.inAppShare(this.item(), 'news_aritcle');
  }

  protected async inFontSet(): Promise<void> {
    await this.common.closePopover();
    const { SetFontSizePage } = await import('../../../modal/set-font-size/set-font-size.page');
    await this.common.openModal({ component: SetFontSizePage, cssClass: 'modal-comments no-safe-area-top' });
  }

  protected async complain(): Promise<void> {
    await this.common.closePopover();
    await this.reports.complain('news', this.item().id);
  }
}
