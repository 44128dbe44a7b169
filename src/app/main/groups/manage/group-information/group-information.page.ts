import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import type { GroupDetailResponse, GroupQuestion } from '../../../../../../contract/community/group';
import type { ApiResponse } from '../../../../../../contract/define';
import { ListStateComponent } from '../../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { CoverBoxComponent } from '../../../../components/groups/manage/cover-box.component';
import { DescriptionFieldComponent } from '../../../../components/groups/manage/description-field.component';
import { QuestionFieldsComponent } from '../../../../components/groups/manage/question-fields.component';
import { CommonService } from '../../../../service/common.service';
import { Circles } from '../../../../service/groups/circles';
import { isFeeBased } from '../../../../service/groups/prices';
import { HttpService } from '../../../../service/http.service';
import { Leaving } from '../../../../service/leaving';
import { Sending } from '../../../../service/sending';
import { asksToLeave, type HoldsWork, keepsWork } from '../../../../service/unsaved-work';
import { whenUserChanges } from '../../../../service/user-changes';
import { SingleRecord } from '../../../../utils/single-record';
import { stored } from '../../../../utils/stored';
import { CircleEditor } from './circle-editor';
import { FeeEditorComponent } from './fee-editor.component';
import { FeeListComponent } from './fee-list.component';
import { SubscriptionComponent } from './subscription.component';

const textsOf = (asked?: readonly GroupQuestion[] | null) => (asked ?? []).map(({ question }) => question);
const renews = (detail?: GroupDetailResponse) => detail?.fee_settings?.renew === 1;
/** The toast can be read before the page goes. */
const leavesAfter = 1500;

/** What a circle says of itself: its owner changes it, a paying member his subscription, all others read. */
@Component({
  selector: 'app-group-information',
  imports: [
    CoverBoxComponent,
    DescriptionFieldComponent,
    FeeEditorComponent,
    FeeListComponent,
    FormsModule,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    QuestionFieldsComponent,
    SubscriptionComponent,
    TranslatePipe,
  ],
  templateUrl: './group-information.page.html',
  styles: `
    .heading:first-child {
      margin-top: var(--vt-space-4);
    }
    .words {
      padding: 12px;
      white-space: pre-line;
      overflow-wrap: anywhere;
    }
    .questions li {
      padding: 12px;
    }
    .questions li + li {
      border-top: var(--vt-hair) solid var(--vt-line);
    }
  `,
})
export class GroupInformationPage implements HoldsWork {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly userinfo = stored('userinfo');
  private readonly group_id = String(inject(ActivatedRoute).snapshot.params['id']);

  protected readonly detail = new SingleRecord(() => this.askCircle(), { isForm: true });
  protected readonly asked = new SingleRecord(() => this.askQuestions(), { isForm: true });
  protected readonly circle = computed(() => this.detail.record()?.group_detail);
  protected readonly editable = computed(() => {
    const uid = this.userinfo()?.uid;
    return !!uid && this.circle()?.create_uid === uid;
  });
  protected readonly isPaid = computed(() => isFeeBased(this.circle()));
  protected readonly fee_settings = computed(() => (this.isPaid() ? this.detail.record()?.fee_settings : undefined));
  protected readonly editor = new CircleEditor();
  protected readonly renew = signal(false);
  private readonly sending = new Sending();
  private readonly isSaved = signal(false);
  protected readonly isSaving = computed(() => this.sending.isOn() || this.isSaved());
  /** The owner of a free circle saves its questions too: not before they are here, or empty ones would replace them. */
  protected readonly canSave = computed(() =>
    this.editable() ? this.isPaid() || !!this.asked.record() : !!Number(this.fee_settings()?.endtime),
  );

  constructor() {
    keepsWork(this);
    this.detail.load();
    this.asked.load();
    // What somebody has paid is his own matter; what was typed stays for who signs in again.
    whenUserChanges(() => this.detail.renew());
    effect(() => {
      const record = this.detail.record();
      if (!record) return;
      untracked(() => this.editor.take(record.group_detail));
      this.renew.set(renews(record));
    });
    effect(() => {
      const questions = textsOf(this.asked.record());
      untracked(() => this.editor.takeQuestions(questions));
    });
    this.keepChanges();
  }

  private keepChanges(): void {
    const begun = effect(() => {
      if (!this.circle() || !this.editable() || !this.canSave()) return;
      begun.destroy();
      untracked(() => this.editor.keep(this.group_id));
    });
  }

  mayLeave(): boolean | Promise<boolean> {
    const isChanged = this.editable() ? this.editor.isChanged() : this.isRenewalChanged();
    return this.isSaved() || !isChanged || asksToLeave(this.common, 'groupSetting.tips.unsaved');
  }

  private isRenewalChanged(): boolean {
    return this.renew() !== renews(this.detail.record());
  }

  private askCircle() {
    return this.http.post('?route=community/group/get_detail_group', { group_id: this.group_id });
  }

  private askQuestions() {
    const request = this.http.post('?route=community/group/get_questions', { group_id: this.group_id });
    return request.pipe(map((answer) => (answer.errcode === '0' ? { ...answer, data: answer.data ?? [] } : answer)));
  }

  protected save(): void {
    if (this.editable()) this.doEdit();
    else this.doEditNonCreater();
  }

  private doEdit(): void {
    if (this.isFaulty()) return;
    const questions = this.isPaid() ? of(null) : this.askQuestions();
    const request = forkJoin([this.askCircle(), questions]).pipe(
      switchMap(([circle, asked]) => (this.takeOver(circle.data, asked) ? this.editor.save() : EMPTY)),
    );
    this.send(request, 'modal.editUserinfo.tips.modifiedSuccessfully');
  }

  private isFaulty(): boolean {
    const fault = this.editor.fault();
    if (fault) this.common.openErrToast(this.common.getLangByPath(fault));
    return !!fault;
  }

  /** What was changed elsewhere since the page was opened, such as on the owner's other phone, isn't undone. */
  private takeOver(detail: GroupDetailResponse | null, asked: ApiResponse<GroupQuestion[]> | null): boolean {
    if (!detail || (asked && !asked.data)) return false;
    this.editor.take(detail.group_detail);
    if (asked) this.editor.takeQuestions(textsOf(asked.data));
    this.detail.record.set(detail);
    return !this.isFaulty();
  }

  /** Who hasn't flipped the switch here leaves it as he has set it on his other phone. */
  private doEditNonCreater(): void {
    const isChanged = this.isRenewalChanged();
    const request = this.askCircle().pipe(
      switchMap(({ data }) => {
        if (!data) return EMPTY;
        if (!isChanged) this.renew.set(renews(data));
        const renewal = { group_id: this.group_id, renew: this.renew() ? 1 : 0 };
        return this.http.post('?route=community/group/add_renew', renewal);
      }),
    );
    this.send(request, 'modal.editUserinfo.tips.modifiedSuccessfullyNoExamine');
  }

  private send(request: Observable<ApiResponse>, done: string): void {
    this.sending.run(request, () => {
      this.isSaved.set(true);
      this.circles.renew(this.group_id);
      this.common.openSuccessToast(this.common.getLangByPath(done));
      this.leaving.leave(() => this.common.gotoBack(), leavesAfter);
    });
  }
}
