import { afterRenderEffect, Component, computed, ElementRef, inject, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { decodeText } from '../../../utils/plain-text';
import { ChatTimePipe } from '../../chat/chat-time.pipe';
import { ChatWords } from '../../chat/chat-words';
import { IconDirective } from '../../common/icon/icon.directive';
import { LevelBadgeComponent } from '../../common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../../common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { FoldingComponent } from '../../community/folding/folding.component';
import type { LiveRow } from './live-talk';

/** Names stand out by what their owners are. */
const groups: Record<string, string> = { '21': 'house', '4': 'star', '32': 'star', '3': 'staff', '22': 'staff' };

const surelyShort = 90;
/** The words of a message without its markup. */
const linesOf = (html: string): string => html.replace(/<br\b[^<>]*>|<\/(?:p|div)>/gi, '\n').replace(/<[^<>]*>/g, '');

/** The row may have been another one before, whose face would stay until the new one has come. */
function hideUntilLoaded(picture: HTMLImageElement): void {
  if (picture.complete) return;
  picture.style.visibility = 'hidden';
  picture.addEventListener('load', () => (picture.style.visibility = ''), { once: true });
}

/** One row of a live room's talk: what somebody says, or what has happened. */
@Component({
  selector: 'app-live-chat-row',
  imports: [
    ChatTimePipe,
    FoldingComponent,
    IconDirective,
    LevelBadgeComponent,
    RoleBadgeComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './live-chat-row.component.html',
  styleUrl: './live-chat-row.component.css',
  host: { role: 'article' },
})
export class LiveChatRowComponent {
  private readonly words = inject(ChatWords);

  readonly row = input.required<LiveRow>();
  /** The signed-in user; "" for a guest. */
  readonly me = input('');
  /** What stands below the history. */
  readonly notice = input('');
  readonly isPlain = input(false);
  readonly pressed = output<Event>();
  readonly named = output<void>();
  readonly pictured = output<string>();

  protected readonly isOpen = linkedSignal({ source: () => this.row().key, computation: () => false });
  protected readonly said = computed(() => {
    const row = this.row();
    return row.kind === 'message' && !row.gone.startsWith('withdrawn') ? row.message : undefined;
  });
  protected readonly isOwn = computed(() => !!this.me() && this.said()?.uid === this.me());
  protected readonly group = computed(() => groups[this.said()?.ugid ?? ''] ?? '');
  protected readonly content = computed(() => {
    const row = this.row();
    return this.words.clean(row.kind === 'advice' ? row.desc : (this.said()?.msg ?? ''));
  });
  protected readonly linesOf = linesOf;
  /** What may have to be folded: most messages are short, and cost nothing more. */
  protected readonly longText = computed(() => {
    const { msg = '' } = this.said() ?? {};
    return msg.length > surelyShort || msg.includes('\n') ? linesOf(msg) : '';
  });
  /** What it answers. Nobody but its author has looked at it: it's decoded first, and then cleaned. */
  protected readonly question = computed(() => {
    const atcontent = this.said()?.atcontent;
    return atcontent ? this.words.clean(decodeText(atcontent)) : '';
  });
  /** Whom it addresses, unless its words say so. */
  protected readonly addressed = computed(() => {
    const { tname = '', msg = '' } = this.said() ?? {};
    return tname && !msg.includes(`@${tname}`) ? tname : '';
  });

  constructor() {
    const { nativeElement: host } = inject<ElementRef<HTMLElement>>(ElementRef);
    afterRenderEffect(() => {
      if (this.said()) host.querySelectorAll<HTMLImageElement>('app-user-avatar img').forEach(hideUntilLoaded);
    });
  }

  /** Pictures open larger, faces don't. */
  protected open({ target }: Event): void {
    if (target instanceof HTMLImageElement && target.classList.contains('live-picture')) this.pictured.emit(target.src);
  }
}
