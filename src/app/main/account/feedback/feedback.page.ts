/*
 * Gathers a piece of feedback and its type and sends them through a ReportWriting, which holds the
 * content and the sending state. The constructor begins the writing, so it is ready before the
 * template or submit uses it. The type is kept here in a signal, which openSelectFeedbackType
 * replaces with the dialog's answer and submit reads when it sends.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { type FeedbackType, ReportWriting } from '../../../components/community/report-writing';
import { ComplaintOfDirective, Complaints } from '../../../components/fields/complaints';
import { PictureTilesComponent } from '../../../components/uploads/picture-tiles.component';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';

/** A suggestion, a complaint or a message for the house, with pictures. */
@Component({
  selector: 'app-feedback',
  imports: [
    ComplaintOfDirective,
    FormsModule,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PictureTilesComponent,
    TranslatePipe,
  ],
  providers: [Complaints],
  templateUrl: './feedback.page.html',
  styleUrl: '../report-user/report-user-form.page.css',
  styles: '.input { width: 100%; margin-top: 16px; text-align: left; }',
})
export class FeedbackPage {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);

  protected readonly writing = new ReportWriting();
  /**
   * Filled from the start, so submit has a type number to send even if the dialog is not opened.
   */
  protected readonly selectedFeedbackType = signal<FeedbackType>({ type: 1, value: '' });

  constructor() {
    this.writing.begin({ target: '', target_id: '' });
  }

  protected async openSelectFeedbackType(): Promise<void> {
    const { SelectFeedbackTypePage } = await import('../../../modal/select-feedback-type/select-feedback-type.page');
    // The dialog is given just the number of the current type, but answers with a whole
    // FeedbackType. If it closes without data, the earlier choice stays.
    const componentProps = { type: this.selectedFeedbackType().type };
    const cssClass = 'modal-40 no-safe-area-top';
    await this.common.openModal(
      { component: SelectFeedbackTypePage, componentProps, cssClass },
      ({ data }: DialogAnswer<FeedbackType>) => data && this.selectedFeedbackType.set(data),
    );
  }

  protected submit(): void {
    const complaint = { field: 'content', text: 'ucenter.tips.inputFeedContent' };
    // Sending is tested first, so a tap during a running request neither raises a complaint nor
    // sends again. With content present, raise is given undefined and lets the call through.
    if (this.writing.isSending() || this.complaints.raise(this.writing.content() ? undefined : complaint)) return;
    void this.writing.sendFeedback(this.selectedFeedbackType().type);
  }
}
