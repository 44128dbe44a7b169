import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { opensChat } from '../../../components/chat/open-chat';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import type { CircleHome } from './circle-home';

const pause = 500;

/** The notices of a circle, and the way into its chat. */
@Component({
  selector: 'app-noteboard',
  imports: [FaceTextDirective, IconDirective, TranslatePipe],
  template: `
    <div class="noteboard">
      @for (notice of home().groupNotice(); track notice.id) {
        <button type="button" (click)="gotoArticleDetail(notice.id)">
          <span class="tag blue">{{ 'community.group.label.notice' | translate }}</span>
          <span class="cut" [faceText]="notice.content"></span>
        </button>
      }
      <button type="button" (click)="addToGroup()">
        <svg icon="talk" class="i-20"></svg>
        <span class="cut">
          {{ 'community.group.label.group' | translate }}
          @if (home().groupChatDetail() !== undefined) {
            · {{ home().groupChatDetail()?.name || ('community.group.label.no_chat_groups' | translate) }}
          }
        </span>
        @if (mark() === 'lock') {
          <svg icon="lock" class="i-16 end ink-050"></svg>
        } @else if (mark()) {
          <span class="end accent">{{ mark() | translate }}</span>
        }
      </button>
    </div>
  `,
  styles: `
    .noteboard {
      margin-top: 12px;
      padding: 0 12px;
      border-radius: var(--vt-radius);
      background: var(--vt-sunken);
    }
    .noteboard > * {
      display: flex;
      align-items: center;
      gap: 8px;
      height: 44px;
    }
    .noteboard > :where(:not(:first-child)) {
      border-top: var(--vt-hair) solid var(--vt-line);
    }
    .noteboard .end {
      margin-left: auto;
      font-size: var(--vt-text-small);
    }
    button {
      width: 100%;
      text-align: start;
    }
    .cut {
      flex: 1;
    }
    .end {
      flex: none;
    }
  `,
})
export class NoteboardComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly openChat = opensChat();

  readonly home = input.required<CircleHome>();
  private addToGroupDebounce = false;

  /** What a tap does with the chat: a key, "lock" for those who must join the circle first, or nothing for guests. */
  protected readonly mark = computed(() => {
    const [home, chat] = [this.home(), this.home().groupChatDetail()];
    if (chat === undefined) return '';
    if (chat?.join_in === '1') return 'community.group.button.enter_chat';
    if (!chat && home.isOwner()) return 'community.group.button.create_chat';
    if (chat && home.isMember()) return 'community.group.button.join_chat';
    return home.isGuest() ? '' : 'lock';
  });

  protected gotoArticleDetail(id: string): void {
    const name = this.common.getLangByPath('community.title.details');
    this.common.gotoDetail(`community/detail/${id}`, null, { name });
  }

  /** The room itself opens with the next tap. */
  protected addToGroup(): void {
    const chat = this.home().groupChatDetail();
    if (chat?.join_in === '1') {
      this.openChat({ wgroup_id: chat.id }, { isNewWebView: true });
      return;
    }
    if (chat === undefined) {
      this.home().init();
      return;
    }
    if (this.addToGroupDebounce) return;
    this.addToGroupDebounce = true;
    setTimeout(() => (this.addToGroupDebounce = false), pause);
    this.http.post('?route=wchat/wgroup/cgroup_to_wgroup', { cgroup_id: this.home().groupId }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode !== '0' || !data) return;
        this.home().groupChatDetail.set(data);
        const isNew = !chat && this.home().isOwner();
        const said = isNew ? 'community.resMsg.created_group' : 'community.resMsg.joined_group';
        this.common.openSuccessToast(this.common.getLangByPath(said));
      },
      error: () => undefined,
    });
  }
}
