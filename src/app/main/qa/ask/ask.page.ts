import { Component, computed, effect, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { GrowingDirective } from '../../../components/common/growing/growing.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { FacesAndPicturesComponent } from '../../../components/editor/faces-and-pictures.component';
import { PictureList } from '../../../components/uploads/picture-list';
import { PictureTilesComponent } from '../../../components/uploads/picture-tiles.component';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { KeptForm } from '../../../service/kept-form';
import { Leaving } from '../../../service/leaving';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { asksToLeave, type HoldsWork, keepsWork } from '../../../service/unsaved-work';
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { expiredLogin } from '../../../utils/error-codes';
import { escaped } from '../../../utils/escaped';
import { whenWriterChanges } from '../../../utils/own-items';
import type { Emoticon } from '../../../utils/records';
import { upToDate } from '../../../utils/up-to-date';
import { payInfo, type QaInvitedAnswerer, whenPaid } from '../pay-info';
import { Questions } from '../questions';

const [shortest, longest] = [5, 30];

/** Asks everybody, or one person who is paid for the answer. */
@Component({
  selector: 'app-ask',
  imports: [
    ChoiceRowComponent,
    FacesAndPicturesComponent,
    FormsModule,
    GroupedPipe,
    GrowingDirective,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PictureTilesComponent,
    TranslatePipe,
  ],
  templateUrl: './ask.page.html',
  styleUrl: './ask.page.css',
})
export class QaAskPage implements HoldsWork {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly questions = inject(Questions);
  private readonly invitedUid = String(inject(ActivatedRoute).snapshot.queryParams['uid'] ?? '');
  private readonly element = viewChild.required<ElementRef<HTMLElement>>('paper');
  private readonly supplement = viewChild.required<ElementRef<HTMLTextAreaElement>>('supplement');
  private readonly tiles = viewChild.required(PictureTilesComponent);
  private readonly foot = viewChild.required(FacesAndPicturesComponent);

  protected readonly title = signal('');
  protected readonly words = signal('');
  protected readonly isAnonymous = signal(false);
  /** To one person, who is paid. */
  protected readonly isPaid = signal(!!this.invitedUid);
  protected readonly isVisit = signal(false);
  protected readonly invitedInfo = signal<QaInvitedAnswerer | null>(null);
  /** Somebody was invited by the page before; his record is on its way, or got lost. */
  protected readonly invitation = signal<'none' | 'loading' | 'failed'>('none');
  private inviting?: Subscription;
  protected readonly pictures = new PictureList({
    most: 3,
    refusal: 'qa.label.opinionCenter_upload_morethan3',
  });
  private readonly addresses = signal<readonly string[]>([]);

  private readonly form = new KeptForm();
  private readonly formName = `question ${this.invitedUid}`;
  protected readonly sending = new Sending();
  protected readonly isWaiting = computed(
    () => this.sending.isOn() || this.pictures.isUploading() || (this.isPaid() && this.invitation() === 'loading'),
  );
  protected readonly longest = longest;
  private isSent = false;

  constructor() {
    keepsWork(this);
    const switches = [this.isAnonymous, this.isPaid, this.isVisit];
    this.form.follow(this.formName, [this.title, this.words, ...switches, this.addresses, this.invitedInfo]);
    this.showPictures();
    effect(() => this.addresses.set(this.pictures.addresses()));
    whenWriterChanges(() => this.showPictures());
    whenPaid((order) => order.type === 1 && order.form === this.formName && this.beginAnew());
    if (this.invitedUid) this.loadInvited(this.invitedUid);
    // The form begins anew for another writer, and the invitation stays.
    whenUserChanges(() => this.invitedUid && !this.invitedInfo() && this.loadInvited());
    whenOnline(() => this.invitation() === 'failed' && this.loadInvited(this.invitedUid));
  }

  /** Back from the payment, or with what was begun before, the price may have changed. */
  ionViewWillEnter(): void {
    const uid = this.invitedInfo()?.uid;
    if (uid && this.invitation() === 'none') this.loadInvited(uid);
  }

  mayLeave(): boolean | Promise<boolean> {
    const isBegun = !!this.title() || !!this.words() || this.pictures.entries().length > 0;
    return this.isSent || !isBegun || this.askToLeave();
  }

  protected loadInvited(uid = this.invitedUid): void {
    this.invitation.set('loading');
    this.inviting?.unsubscribe();
    const request = this.http.post('?route=qa/set_config/detail', { answer_uid: uid });
    this.inviting = request.pipe(upToDate()).subscribe({
      next: ({ errcode, data }) => {
        this.invitation.set(errcode === expiredLogin ? 'failed' : 'none');
        if (errcode === expiredLogin) return;
        if (errcode === '0' && data?.status === '1') this.invitedInfo.set(data);
        else this.refuseInvited(uid);
      },
      error: () => this.invitation.set('failed'),
    });
  }

  protected removeInvited(): void {
    this.invite(null);
  }

  protected async chooseUser(): Promise<void> {
    this.foot().clear();
    const { QaChooseUserPage } = await import('../../../modal/qa-choose-user/qa-choose-user.page');
    await this.common.openModal(
      { component: QaChooseUserPage, cssClass: 'modal-80 no-safe-area-top' },
      ({ data }: DialogAnswer<QaInvitedAnswerer>) => data && this.invite(data),
    );
  }

  /** Whoever was invited before may still be on his way. */
  private invite(answerer: QaInvitedAnswerer | null): void {
    this.inviting?.unsubscribe();
    this.invitation.set('none');
    this.invitedInfo.set(answerer);
  }

  /** Anywhere beside the title one goes on with the supplement. */
  protected goOn({ target }: Event): void {
    if (target === this.element().nativeElement) this.supplement().nativeElement.focus();
  }

  protected clickEmoticon({ name }: Emoticon): void {
    this.words.update((words) => `${words} [${name}]`);
  }

  protected choosePictures(): void {
    this.tiles().open();
  }

  protected release(): void {
    const { length } = this.title();
    if (length < shortest || length > longest) this.say('qa.label.questionSize5To30');
    else if (!this.isPaid()) this.ask();
    else this.handOver();
  }

  private showPictures(): void {
    this.pictures.restore(this.addresses().map((url) => ({ key: url, url, type: 'success' })));
  }

  /** What is paid for must not be released again. */
  private beginAnew(): void {
    this.form.begin(this.formName);
    this.showPictures();
  }

  private async askToLeave(): Promise<boolean> {
    const isLeaving = await asksToLeave(this.common, 'qa.tips.questionUnsaved');
    if (isLeaving) this.form.end();
    return isLeaving;
  }

  private ask(): void {
    const question = {
      content: this.title(),
      description: this.description(),
      type: 0,
      is_anonymous: this.isAnonymous() ? 1 : 0,
      is_visit: 0,
    };
    const request = sendOnce(this.form.work, (request_id) =>
      this.http.post('?route=qa/question/add', { ...question, request_id }),
    );
    this.sending.run(request, () => {
      this.isSent = true;
      this.form.end();
      this.common.openSuccessToast(this.common.getLangByPath('qa.label.publishSuccessfully'));
      this.questions.asked.next();
      this.leaving.goBack();
    });
  }

  /** The next page pays, and sends the question with the password. */
  private handOver(): void {
    const invitedInfo = this.invitedInfo();
    if (!invitedInfo) {
      this.say('qa.label.chooseAnswer');
      return;
    }
    const params = {
      content: this.title(),
      description: this.description(),
      type: true,
      is_anonymous: this.isAnonymous(),
      is_visit: this.isVisit(),
      invited_uid: invitedInfo.uid,
    };
    const { uid, nickname, mzqheadimg, avatar_frame, content, dianquan } = invitedInfo;
    const info = { uid, nickname, mzqheadimg, avatar_frame, content, dianquan };
    payInfo.write({ type: 1, invitedInfo: info, params, form: this.formName, work: this.form.work });
    const name = this.common.getLangByPath('qa.title.payConfirm');
    this.common.gotoDetail('qa/pay-confirm', null, { needlogin: true, name });
  }

  private description(): string {
    const pictures = this.pictures.addresses().map((address) => `<img src='${address}'/>`);
    return `<p>${escaped(this.words())}${pictures.join('')}</p>`;
  }

  /** The page was opened for one person alone; somebody chosen here gives way to another. */
  private refuseInvited(uid: string): void {
    this.invitedInfo.set(null);
    const leave = uid === this.invitedUid ? () => this.leaving.goBack() : undefined;
    this.common.openAlert(this.common.getLangByPath('qa.label.answerIsWrong'), leave);
  }

  private say(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}
