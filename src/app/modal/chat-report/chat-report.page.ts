import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { ReportFieldsComponent } from '../../components/community/report-fields.component';
import { reportType } from '../../components/community/report-reasons';
import { ReportWriting } from '../../components/community/report-writing';
import { PictureTilesComponent } from '../../components/uploads/picture-tiles.component';
import { CommonService } from '../../service/common.service';

/** Reports who has sent a chat message: a reason and, if one likes, some words and pictures. */
@Component({
  selector: 'app-chat-report',
  imports: [PageBarComponent, PictureTilesComponent, ReportFieldsComponent, TranslatePipe],
  templateUrl: './chat-report.page.html',
  styleUrl: '../sheet-form.css',
})
export class ChatReportPage implements OnInit {
  private readonly common = inject(CommonService);
  readonly link_uid = input.required<string>();

  protected readonly reason = signal('');
  protected readonly writing = new ReportWriting();

  ngOnInit(): void {
    this.writing.begin({ target: '4', target_id: this.link_uid() });
  }

  protected async submit(): Promise<void> {
    const words = this.writing.content().trim() || this.common.getLangByPath(reportType(this.reason()));
    if (await this.writing.send(this.reason(), words)) await this.common.closeModal();
  }
}
