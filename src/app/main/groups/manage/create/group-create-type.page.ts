import { Component, computed, effect, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { FeeFieldsComponent } from '../../../../components/groups/manage/fee-fields.component';
import { firstFaultOf, noFees } from '../../../../components/groups/manage/fees';
import { QuestionFieldsComponent } from '../../../../components/groups/manage/question-fields.component';
import type { DialogAnswer } from '../../../../service/common-dialogs';
import { CommonService } from '../../../../service/common.service';
import { EventService } from '../../../../service/event.service';
import { Leaving } from '../../../../service/leaving';
import { whenWriterChanges } from '../../../../utils/own-items';
import { storage } from '../../../../utils/storage';
import { changeDraft, readDraft } from './draft';
import { NewCircle } from './new-circle';
import { PledgeBarComponent } from './pledge-bar.component';
import { Topics } from './topics';

const privacies = ['community.group.label.open_circle', 'community.group.label.private_circle'];
const goesBackAfter = 1000;

/** The last step of a new circle: its topic, who may read it, and what it costs or asks. */
@Component({
  selector: 'app-group-create-type',
  imports: [
    FeeFieldsComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PledgeBarComponent,
    QuestionFieldsComponent,
    TranslatePipe,
  ],
  templateUrl: './group-create-type.page.html',
  styleUrl: './group-create-type.page.css',
})
export class GroupCreateTypePage {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly leaving = new Leaving();
  private draft = readDraft();
  private readonly topics = new Topics();
  protected readonly circle = new NewCircle();

  protected readonly isPaid = this.draft?.pay_type === 1;
  protected readonly topic_type = signal(this.draft?.topic_type ?? '');
  protected readonly isPrivate = signal(this.draft?.isPrivate ?? false);
  protected readonly fees = signal(this.draft?.fees ?? noFees);
  protected readonly questions = signal<readonly string[]>(this.draft?.questions ?? []);
  protected readonly buttonDisabled = computed(() => {
    const hasFee = Object.values(this.fees()).some(Boolean) && !firstFaultOf(this.fees());
    return !this.topic_type() || (this.isPaid && !hasFee);
  });

  constructor() {
    const leave = () => this.leaving.leave(() => this.common.gotoBack(), goesBackAfter);
    if (!this.draft) leave();
    whenWriterChanges(leave);
    effect(() =>
      changeDraft({
        topic_type: this.topic_type(),
        isPrivate: this.isPrivate(),
        fees: this.fees(),
        questions: [...this.questions()],
      }),
    );
  }

  protected privacy(): string {
    return privacies[Number(this.isPrivate())] ?? '';
  }

  protected clickTopicType(): void {
    void this.topics.choose(this.topic_type(), (topic) => this.topic_type.set(topic));
  }

  /** By its place: two languages can have the same word for both. */
  protected async clickPrivacyType(): Promise<void> {
    const { GroupSelectPage } = await import('../../../../modal/group-select/group-select.page');
    const options = privacies.map((key) => this.common.getLangByPath(key));
    const title = this.common.getLangByPath('community.group.create.privacy_type');
    const data = { type: 'privacy_type', options, persent: options[Number(this.isPrivate())] };
    await this.common.openModal(
      { component: GroupSelectPage, componentProps: { data, title }, cssClass: 'modal-comments no-safe-area-top' },
      (answer: DialogAnswer<{ val: string }>) =>
        answer.data && this.isPrivate.set(options.indexOf(answer.data.val) === 1),
    );
  }

  protected clickPayvalueDesc(): void {
    const name = this.common.getLangByPath('community.group.label.refund_conditions');
    this.common.gotoDetail('refund-conditions', null, { name });
  }

  protected async createNext(): Promise<void> {
    if (!this.draft) return;
    const { name, description, cover } = this.draft;
    const circle = {
      ...{ name, description, cover, topic_type: this.topic_type(), group_size: '' },
      privacy_type: this.isPrivate() ? 'private' : 'public',
      pay_type: this.isPaid ? '1' : '0',
      questions: this.isPaid ? [] : [...this.questions()],
      ...(this.isPaid ? this.fees() : noFees),
    } as const;
    if (!(await this.circle.send(circle, `circle ${this.draft.work}`))) return;
    this.draft = undefined;
    storage.write('create_group_info', '');
    this.events.setGroupCreateData({ code: 'success' });
    // Over the second step to the first, which has heard of it and leaves by itself.
    this.leaving.goBack({ pages: 2 });
  }
}
