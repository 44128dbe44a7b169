import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { FriendApply, FriendInfo } from '../../../../../contract/wchat/friend';
import { LetterComponent } from '../../../components/fields/letter.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { KeptForm } from '../../../service/kept-form';
import { Leaving } from '../../../service/leaving';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { SingleRecord } from '../../../utils/single-record';
import { FriendCardComponent } from './friend-card.component';
import { followContacts } from './follow-contacts';

/** Asks somebody to be a friend, with a few words. */
@Component({
  selector: 'app-friend-request',
  imports: [
    FriendCardComponent,
    IonContent,
    IonFooter,
    IonHeader,
    LetterComponent,
    ListStateComponent,
    PageBarComponent,
    TranslatePipe,
  ],
  templateUrl: './friend-request.page.html',
  styles: `
    .letter {
      --room: 72px;
      background: var(--vt-card);
    }
    .form {
      padding: 0 var(--vt-edge);
    }
    .heading {
      margin: 16px 12px 8px;
    }
  `,
})
export class FriendRequestPage implements OnInit {
  readonly uid = input.required<string>();
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();

  protected readonly form = new KeptForm();
  protected readonly sending = new Sending();
  protected readonly friend = new SingleRecord<FriendInfo>(() =>
    this.http.post('?route=wchat/friend/friend_info', { friend_uid: this.uid() }),
  );
  private readonly requests = new SingleRecord<FriendApply[]>(() =>
    this.http.post('?route=wchat/friend/get_my_apply', { page_size: '200' }),
  );
  /** Between two people one request is open at a time. */
  protected readonly open = computed(() =>
    this.requests.record()?.find(({ friend_uid, status }) => friend_uid === this.uid() && status === '0'),
  );

  constructor() {
    followContacts({ own: [this.friend, this.requests], clear: () => this.begin() });
  }

  ngOnInit(): void {
    this.begin();
  }

  private load(): void {
    this.friend.load();
    this.requests.load();
  }

  protected answer(): void {
    this.common.gotoDetail('chat/contacts/new', null, { inside: true });
  }

  protected async send(): Promise<void> {
    const request = { friend_uid: this.uid(), remark: this.form.field(0).trim() };
    const answer = await this.sending.ask(
      sendOnce(this.form.work, (request_id) =>
        this.http.post('?route=wchat/friend/add_friend_apply', { ...request, request_id }),
      ),
    );
    if (answer && answer.errcode !== '0') this.load();
    if (answer?.errcode !== '0') return;
    this.form.end();
    this.common.openSuccessToast(this.common.getLangByPath('chat.text.requestSent'));
    this.leaving.goBack();
  }

  private begin(): void {
    const user = this.http.getUserinfo();
    if (!user) return;
    this.form.begin(`friend request to ${this.uid()}`);
    this.form.beginWith([this.common.getLangByPath('chat.text.iAm') + user.nickname]);
  }
}
