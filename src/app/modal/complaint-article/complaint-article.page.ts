import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { ReportFieldsComponent } from '../../components/community/report-fields.component';
import { reportType } from '../../components/community/report-reasons';
import { ReportWriting } from '../../components/community/report-writing';
import { CommonService } from '../../service/common.service';

/** A complaint about a post, a news article or a question: a reason and, if one likes, some words. */
@Component({
  selector: 'app-complaint-article',
  imports: [PageBarComponent, ReportFieldsComponent, TranslatePipe],
  templateUrl: './complaint-article.page.html',
  styleUrl: '../sheet-form.css',
})
export class ComplaintArticlePage implements OnInit {
  private readonly common = inject(CommonService);

  readonly type = input('4');
  readonly target = input.required<string>();
  readonly target_id = input.required<string>();

  protected readonly reason = signal('');
  protected readonly writing = new ReportWriting();

  ngOnInit(): void {
    this.writing.begin({ target: this.target(), target_id: this.target_id() });
  }

  protected async submit(): Promise<void> {
    const reason = this.reason();
    const words = this.writing.content().trim() || this.common.getLangByPath(reportType(reason));
    if (await this.writing.send(reason, words)) await this.common.closeModal({ target_id: this.target_id() });
  }
}
