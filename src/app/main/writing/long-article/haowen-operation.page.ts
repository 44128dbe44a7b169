import { Component, computed, inject, signal, type WritableSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Proposal } from '../../../../../contract/cms/proposal';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { DraftStateComponent } from '../../../components/editor/draft-state.component';
import { showsNewPost } from '../../../components/editor/after-publishing';
import { auditAlert } from '../../../components/editor/review-notice';
import { writerOf } from '../../../components/editor/writer';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { type HoldsWork, keepsWork } from '../../../service/unsaved-work';
import { whenHidden } from '../../../utils/coming-back';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { ArticleSettings } from './article-settings';
import { PopoverMessageComponent } from './popover-message.component';

interface Statement {
  value: WritableSignal<boolean>;
  label: string;
  /** What it means. */
  tip: string;
}

/** Until the reader has seen that his article is published. */
const leavesAfter = 1000;

/** The second step of a long article: its cover, who reads it and at what price. From here it is published. */
@Component({
  selector: 'app-haowen-operation',
  imports: [
    ChoiceRowComponent,
    DraftStateComponent,
    FormsModule,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    TranslatePipe,
  ],
  providers: [ArticleSettings],
  templateUrl: './haowen-operation.page.html',
  styleUrl: './haowen-operation.page.css',
})
export class HaowenOperationPage implements HoldsWork {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly user = stored('userinfo');
  protected readonly param = inject(ArticleSettings);

  protected readonly statements: readonly Statement[] = [
    {
      value: this.param.original_statement,
      label: 'community.article.haowen.create.original_sign',
      tip: 'community.text.haowen_operation_toast1',
    },
    {
      value: this.param.creator_program,
      label: 'community.article.haowen.create.creator_program',
      tip: 'community.text.haowen_operation_toast2',
    },
  ];
  protected readonly readers = [
    { value: '1', label: 'community.article.haowen.create.circles_public' },
    { value: '2', label: 'community.article.haowen.create.circles_private' },
  ];
  protected readonly proposals = new SingleRecord(() =>
    this.http.post('?route=cms/proposal/get_proposal', { page: 1, pageSize: 20, cate_code: 'publish_article' }),
  );
  protected readonly proposalList = computed(() => this.proposals.record() ?? []);
  /** From the tap until the page has gone: a second one would publish again, or bring the draft back. */
  protected readonly submitLoading = signal(false);
  protected readonly isSaving = signal(false);
  private readonly showNewPost = showsNewPost();
  private isDone = false;

  constructor() {
    keepsWork(this);
    whenHidden(() => void this.mayLeave());
    writerOf(() => void this.makeRoom());
    this.proposals.load();
  }

  /** Every way back leads to the text, and keeps what was chosen here. */
  mayLeave(): boolean | Promise<boolean> {
    if (this.isDone || !this.param.isThere()) return true;
    return !this.submitLoading() && !this.isSaving() && this.saveDraft();
  }

  protected async submit(): Promise<void> {
    if (this.submitLoading()) return;
    this.submitLoading.set(true);
    const status = await this.param.publish();
    if (status === undefined) {
      this.submitLoading.set(false);
      return;
    }
    const isPublished = status === '1';
    if (isPublished) {
      void this.param.draft.remove();
      this.common.openSuccessToast(this.common.getLangByPath('community.resMsg.publishedSuccessfully'));
      this.showNewPost();
    }
    this.leaving.leave(() => this.leave(), leavesAfter);
    // It outlives the page.
    if (!isPublished) await auditAlert(this.common);
  }

  protected async openCropper(): Promise<void> {
    const { GroupCoverCropperPage } = await import('../../../modal/group-cover-cropper/group-cover-cropper.page');
    const options = {
      component: GroupCoverCropperPage,
      componentProps: { width: 16, height: 9 },
      cssClass: 'modal-100',
    };
    await this.common.openModal(
      options,
      ({ data }: DialogAnswer<{ url: string }>) => data && this.param.images.set(data.url),
    );
  }

  protected onClickRadio({ value }: Statement): void {
    value.update((isOn) => !isOn);
  }

  protected onClickPermissionsType(value: string): void {
    this.param.permissions_type.set(value);
  }

  protected doSelectProposal({ id }: Proposal): void {
    this.param.join_proposal_id.update((chosen) => (chosen === id ? '' : id));
  }

  protected togglePaidReading(): void {
    const mayCreate = this.user()?.page_authority?.create?.paid_reading;
    if (mayCreate || this.param.paid_reading()) this.param.paid_reading.update((isPaid) => !isPaid);
    else this.common.openErrToast(this.common.getLangByPath('qa.label.insufficientPrivilege'));
  }

  protected openTip(event: Event, key: string): void {
    const options = { cssClass: 'poperover_message' };
    void this.common.openPopover(PopoverMessageComponent, event, { data: this.common.getLangByPath(key) }, options);
  }

  /** For somebody else, who has signed in above the page. */
  private async makeRoom(): Promise<void> {
    this.isDone = true;
    await this.common.closeLoginPage();
    this.leaving.leave(() => this.leave());
  }

  private leave(): void {
    this.isDone = true;
    this.common.gotoBack('/', { animationDirection: 'back' });
  }

  private async saveDraft(): Promise<boolean> {
    this.isSaving.set(true);
    const isSaved = await this.param.saveDraft();
    this.isSaving.set(false);
    return isSaved;
  }
}
