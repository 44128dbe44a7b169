import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Notice } from '../../../../../contract/common/general';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import type { NotificationData } from '../../../service/event-payloads';
import { EventService } from '../../../service/event.service';
import { MainSocket } from '../../../service/main-socket';
import { listening } from '../../../utils/listening';
import { runStorage, storage } from '../../../utils/storage';
import { stored } from '../../../utils/stored';
import { isMultiple } from '../../../utils/utils';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { goesToPages } from '../../../service/goes-to-pages';
import { takeOnce } from '../once';
import { TakesFocusDirective } from '../takes-focus.directive';

/** They congratulate one person. */
const personal = ['sign_in', 'birth_date_gift'];

/** Notices over a backdrop, one card at a time. */
@Component({
  selector: 'app-notification-dialog',
  imports: [SafeHtmlPipe, TakesFocusDirective, TranslatePipe, UserAvatarComponent],
  templateUrl: './notification-dialog.component.html',
  styleUrl: './notification-dialog.component.css',
})
export class NotificationDialogComponent {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly gotoDetail = goesToPages();
  private readonly listen = listening();
  private readonly socket = inject(MainSocket);
  /** What the user chose in an earlier run; a choice of this run counts from the next one on. */
  private readonly checkedVersion = storage.read('checked-version');
  private planCode = '';

  protected readonly userinfo = stored('userinfo');
  private readonly pending = signal<readonly Notice[]>([]);
  protected readonly notice = computed(() => this.pending()[0]);

  constructor() {
    this.vtOnListenEvent();
  }

  protected drop(): void {
    this.pending.update((notices) => notices.slice(1));
  }

  protected remember({ version = '' }: Notice): void {
    storage.write('checked-version', version);
    this.drop();
  }

  protected openVersion({ version = '' }: Notice): void {
    this.drop();
    const name = this.common.getLangByPath('common.pageTitle.versionDetail');
    this.gotoDetail('tabs/cms/version', { version }, { name });
  }

  protected openBirthday(): void {
    this.drop();
    this.gotoDetail('birthday', null, { needlogin: true, name: '', fullscreen: true });
  }

  protected openContest(): void {
    this.drop();
    const path = `activity/trade-match-code/${encodeURIComponent(this.planCode)}`;
    this.gotoDetail(path, {}, { needlogin: false, fullscreen: true });
  }

  /** A host application opens the card's address over the notice; elsewhere the card is only a greeting. */
  protected openAddress({ btns }: Notice): void {
    const url = btns[0]?.url;
    if (isMultiple() && url) this.gotoDetail(url, null, { fullpath: true, fullscreen: true });
    else this.drop();
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getNotificationData(), (event) => {
      if (takeOnce(event)) this.take(event);
    });
    this.listen(this.eventService.nextAuthorize(), ({ type }) => {
      if (type === 'logout') this.pending.update((notices) => notices.filter(({ code }) => !personal.includes(code)));
    });
    // The server can also send notices at any time, in the same form.
    this.listen(this.socket.heard('notification'), (message) => this.eventService.setNotificationData(message));
  }

  private take({ code, data }: NotificationData): void {
    if (code) this.planCode = code;
    if (!data?.length) return;
    const known = data.findIndex((item) => item.code === 'app_version_update' && item.version === this.checkedVersion);
    this.pending.set(data.filter((_, index) => index !== known));
    runStorage.write('isShowedNotication', '1');
  }
}
