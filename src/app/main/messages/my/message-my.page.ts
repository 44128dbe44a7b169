import { Component, DestroyRef, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { whenNoticed } from '../../../service/new-notices';
import { LikeTimer } from '../../../service/posts/like-timer';
import type { SentComment } from '../../../service/posts/comments';
import { ownList } from '../../../service/own-list';
import { listening } from '../../../utils/listening';
import { kinds } from '../kinds';
import { Places } from '../places';
import { ReadMarks } from '../read-marks';
import { CircleMessageComponent } from './circle-message.component';
import { MessageTypePopoverComponent } from './message-type-popover.component';
import { MyMessageComponent } from './my-message.component';
import { type Direction, directions, type MyMessage, myMessages, type PageType } from './my-messages';

const module = 'community_message';

/** Mentions, comments or news of circles: the notices that are about the reader's own things, each kind in a list. */
@Component({
  selector: 'app-message-my',
  imports: [
    CircleMessageComponent,
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    MyMessageComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './message-my.page.html',
  styles: `
    .which {
      display: flex;
      align-items: center;
      gap: 4px;
      max-width: 100%;
      height: var(--vt-tap);
    }
  `,
})
export class MessageMyPage {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly marks = inject(ReadMarks);
  private readonly places = inject(Places);

  /** From the address. */
  readonly type = input.required<PageType>();

  /** Of comments: those that one has received or sent. */
  protected readonly repy_message_type = signal<Direction>(1);
  protected readonly directions = directions;
  protected readonly messageList = myMessages(this.type, this.repy_message_type);
  private readonly likeTimer = new LikeTimer(2000);
  private isClosed = false;

  constructor() {
    ownList(this.messageList);
    whenNoticed(() => this.messageList.addNewest());
    this.vtOnListenEvent();
    inject(DestroyRef).onDestroy(() => (this.isClosed = true));
  }

  protected async openMessageTypePopover(event: Event): Promise<void> {
    const { data }: DialogAnswer<{ type: Direction }> = await this.common.openPopover(
      MessageTypePopoverComponent,
      event,
      { currentType: this.repy_message_type() },
      { cssClass: 'poperover_auto' },
    );
    if (!data || data.type === this.repy_message_type()) return;
    this.repy_message_type.set(data.type);
    this.messageList.start({ clear: true });
  }

  /** A notice that couldn't be marked read doesn't open, and neither does one whose mark is under way. */
  protected async gotoArticleDetail(message: MyMessage): Promise<void> {
    if (this.marks.isUnread(module, message) && !(await this.setMsgRead(message))) return;
    const { opens, opensInList = opens } = kinds[message.type] ?? {};
    if (!this.isClosed) this.places.open(opensInList, message);
  }

  /** Also above the comments that one has sent it marks those that one has received. */
  protected async readAll(): Promise<void> {
    if (await this.marks.readAll(module, this.messageList.items(), this.type())) this.tellCenter('all');
  }

  protected doLike({ type, reply_id, isLiked }: MyMessage): void {
    const like = kinds[type]?.like;
    if (like) this.likeTimer.tap(like, reply_id, isLiked());
  }

  /** Whoever answers a comment has read it. */
  protected async writeAnswer(message: MyMessage): Promise<void> {
    const { SubmitCommentPage } = await import('../../../modal/comment/submit-comment.page');
    const { article_id: aid, floorid, reply_id: id, sendid: uid, nickname } = message;
    const componentProps = { aid, replyto: { floorid, data: { id, uid, nickname } } };
    const cssClass = 'modal-comments no-safe-area-top';
    await this.common.openModal(
      { component: SubmitCommentPage, componentProps, cssClass },
      ({ data }: DialogAnswer<SentComment>) => {
        if (!data) return;
        this.common.openSuccessToast(this.common.getLangByPath('community.resMsg.commentSuccess'));
        void this.setMsgRead(message).then(() => this.messageList.start());
      },
    );
  }

  private async setMsgRead(message: MyMessage): Promise<boolean> {
    const isRead = await this.marks.setMsgRead(module, message);
    if (isRead) this.tellCenter(this.type());
    return isRead;
  }

  private tellCenter(type: PageType | 'all'): void {
    this.eventService.setTakeEvent({ code: 0, page: 'message', type: 'read', data: { type } });
  }

  private vtOnListenEvent(): void {
    listening()(this.eventService.getLike(), ({ code, method, type, target_id }) => {
      if (code !== '0') return;
      for (const message of this.messageList.items())
        if (message.reply_id === target_id && kinds[message.type]?.like === type)
          message.isLiked.set(method === 'like');
    });
  }
}
