import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { wordsIn } from '../../../../components/chat/field-text';
import { CommonService } from '../../../../service/common.service';
import { copyText } from '../../../../utils/copy-text';
import { RoomState } from '../room-state';
import { ChatDrafts } from './chat-drafts';

/** What stood half-written when a conversation ended: it can be said elsewhere. */
@Component({
  selector: 'app-unsent-words',
  imports: [TranslatePipe],
  template: `
    @if (words(); as unsent) {
      <div>
        <p class="cut-3">{{ unsent }}</p>
        <button type="button" class="btn text" (click)="copy(unsent)">{{ 'chat.text.copy' | translate }}</button>
      </div>
    }
  `,
  styles: `
    div {
      display: flex;
      align-items: center;
      gap: 8px;
      margin: 0 var(--vt-edge) 8px;
      padding: 4px 0 4px 12px;
      border-radius: var(--vt-radius-card);
      background: var(--vt-sunken);
    }
    p {
      flex: 1;
      white-space: pre-line;
      overflow-wrap: anywhere;
      -webkit-user-select: text;
      user-select: text;
    }
  `,
})
export class UnsentWordsComponent {
  private readonly common = inject(CommonService);
  private readonly drafts = inject(ChatDrafts);
  private readonly room = inject(RoomState);

  protected readonly words = computed(() => wordsIn(this.drafts.read(this.room.initParams())));

  protected async copy(words: string): Promise<void> {
    if (await copyText(words)) this.common.openSuccessToast(this.common.getLangByPath('chat.text.copied'));
  }
}
