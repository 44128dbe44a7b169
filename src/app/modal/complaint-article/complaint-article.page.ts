import { Component, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { reportReasons, reportType } from '../../components/community/report-reasons';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';

/** A complaint about a post, a news article or a question: a reason and, if one likes, some words. */
@Component({
  selector: 'app-complaint-article',
  imports: [FormsModule, PageBarComponent, TranslatePipe],
  templateUrl: './complaint-article.page.html',
  styleUrls: ['../sheet-form.css', './complaint-article.page.css'],
})
export class ComplaintArticlePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly openedAt = Date.now();

  readonly type = input('4');
  readonly target = input.required<string>();
  readonly target_id = input.required<string>();

  protected readonly reasons = reportReasons;
  protected readonly reason = signal('');
  protected readonly words = signal('');
  protected readonly isSending = signal(false);

  protected submit(): void {
    const reason = this.reason();
    this.isSending.set(true);
    const complaint = {
      aaa: this.openedAt,
      zzz: this.openedAt,
      type: this.type(),
      content: this.words().trim() || this.common.getLangByPath(reportType(reason)),
      attachments: [],
      target_category: reason,
      target: this.target(),
      target_id: this.target_id(),
    };
    this.http.post('?route=members/feedback_info/insert', complaint).subscribe({
      next: ({ errcode }) => {
        this.isSending.set(false);
        if (errcode !== '0') return;
        this.common.openSuccessToast(this.common.getLangByPath('ucenter.tips.feedSuccess'));
        void this.common.closeModal({ target_id: this.target_id() });
      },
      error: () => this.isSending.set(false),
    });
  }
}
