import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatWords } from '../../../../components/chat/chat-words';
import { kindOfMessage } from '../../../../components/chat/message-kind';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { RoomState } from '../room-state';

/** Above the field: the message that the next one answers to, or the post that it recommends. */
@Component({
  selector: 'app-attached',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (room.quoteData(); as quote) {
      <div class="attached holdfocus">
        <span class="grow cut">
          {{ quote.remark_name }}:
          @if (kind(); as name) {
            {{ 'chat.label.kind' | translate: { kind: (name | translate) } }}
            @if (quote.media_long) {
              {{ quote.media_long }}’’
            }
          } @else {
            <span [innerHTML]="words.lineOf(quote)"></span>
          }
        </span>
        <button
          type="button"
          class="tap holdfocus"
          [attr.aria-label]="'chat.text.dropQuote' | translate"
          (click)="room.quoteData.set(undefined)"
        >
          <svg icon="close" class="i-16"></svg>
        </button>
      </div>
    } @else if (room.recommandData(); as article) {
      <div class="attached holdfocus">
        <span class="grow cut">
          <span class="accent">{{ 'chat.text.recommandRead' | translate }}: </span>{{ article.content }}
        </span>
        <button
          type="button"
          class="tap holdfocus"
          [attr.aria-label]="'chat.text.dropRecommend' | translate"
          (click)="room.recommandData.set(undefined)"
        >
          <svg icon="close" class="i-16"></svg>
        </button>
      </div>
    }
  `,
  styles: `
    .attached {
      display: flex;
      align-items: center;
      height: 36px;
      margin: 8px var(--vt-edge) 0;
      padding-left: 12px;
      border-radius: var(--vt-radius);
      background: var(--vt-sunken);
      color: var(--vt-font-color-070);
      font-size: var(--vt-text-small);
    }
  `,
})
export class AttachedComponent {
  protected readonly room = inject(RoomState);
  protected readonly words = inject(ChatWords);
  protected readonly kind = computed(() => kindOfMessage(this.room.quoteData() ?? {}));
}
