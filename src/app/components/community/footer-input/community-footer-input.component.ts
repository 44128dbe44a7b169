import {
  afterRenderEffect,
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  EventEmitter,
  inject,
  input,
  model,
  type OnInit,
  Output,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { KeyboardPort } from '../../../service/platform/keyboard.port';
import { type CommentSelection, nameOf } from '../../../service/posts/comments';
import type { Post } from '../../../service/posts/post.service';
import type { Emoticon } from '../../../utils/records';
import { isMultiple } from '../../../utils/utils';
import { EmojiPickerComponent } from '../../common/emoji-picker/emoji-picker.component';
import { GrowingDirective } from '../../common/growing/growing.directive';
import { IconDirective } from '../../common/icon/icon.directive';
import { LikeAnimateComponent } from '../../common/like-animate/like-animate.component';
import { AtUserPickerComponent } from '../at-user-picker/at-user-picker.component';
import { PagePlace } from './page-place';

/** Pieces are inserted into texts shorter than this. */
const longestToInsert = 500;
const forgetAfter = 500;

/** What the bar reads of the item under discussion. */
interface DiscussedItem {
  isLiked?: boolean;
  collect_article?: string;
  /** Of records that are changed, not copied: it goes up then. */
  revision?: () => number;
}

/**
 * The bar under a post, an article or an answer: a line to write in and the item's buttons; tapped, a text area with
 * faces and mentions. It hands everything up to its host, which sends with `CommentWriting`. A button shows only when
 * the host listens to it.
 */
@Component({
  selector: 'app-community-footer-input',
  imports: [
    AtUserPickerComponent,
    EmojiPickerComponent,
    GrowingDirective,
    IconDirective,
    LikeAnimateComponent,
    TranslatePipe,
  ],
  templateUrl: './community-footer-input.component.html',
  styleUrl: './community-footer-input.component.css',
  host: { '[class.open]': 'isFocusInput()', '[style.--keyboard.px]': 'keyboard.covered()' },
})
export class CommunityFooterInputComponent implements OnInit {
  readonly data = input<DiscussedItem>();
  readonly selectedComment = model<CommentSelection | null>();
  readonly componentId = input('');
  readonly inputtext = model('');
  /** While a comment is on its way the next one waits. */
  readonly isSending = input(false);
  /** In a dialog the bar is all there is: it never folds. */
  readonly isDialog = input(false, { transform: booleanAttribute });

  /** What the empty field says while nobody is answered; else it names the author. */
  readonly prompt = input('');
  /** Why nobody can write here; stands in the field, and a tap on it is `refused`. */
  readonly closed = input('');
  readonly refused = output<void>();

  @Output() readonly doSend = new EventEmitter<string>();
  @Output() readonly doLike = new EventEmitter<void>();
  @Output() readonly doCollect = new EventEmitter<void>();
  @Output() readonly inAppShare = new EventEmitter<void>();

  protected readonly discussed = computed(() => (this.data()?.revision?.(), this.data()), { equal: () => false });
  protected isShowLike = false;
  protected isShowCollect = false;
  protected isShowShare = false;
  /** In place of the one in the bar that a host application hides. It holds what one can do with a post. */
  protected readonly hasMenu = computed(() => isMultiple() && 'attention_author' in (this.data() ?? {}));
  protected readonly names = computed(() => {
    const [cover, field] = this.componentId() ? ['', ''] : this.random;
    return { cover: `${this.componentId()}contentCover${cover}`, field: `${this.componentId()}inputId${field}` };
  });

  private readonly common = inject(CommonService);
  protected readonly keyboard = inject(KeyboardPort);
  private readonly place = new PagePlace(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
  private readonly random = [0, 0].map(() => String(Math.floor(Math.random() * 100_000)));
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');

  private readonly growing = viewChild.required(GrowingDirective);

  private readonly isFocused = signal(false);
  protected readonly isFocusInput = computed(() => this.isFocused() || this.isDialog());
  protected readonly isShowEmoji = signal(false);
  protected readonly isShowAt = signal(false);
  protected readonly answered = computed(() => nameOf(this.selectedComment()));
  protected readonly placeholderText = computed(() => {
    if (this.closed()) return this.closed();
    if (this.prompt() && !this.answered()) return this.prompt();
    const reply = this.common.getLangByPath('education.text.reply') || '回复';
    return reply + (this.answered() || this.common.getLangByPath('community.text.theAuthor') || '作者');
  });

  private isMoving = false;

  constructor() {
    // Only a text that didn't come from the field is written there: it would break off what is being composed.
    afterRenderEffect(() => {
      const field = this.field().nativeElement;
      if (field.value !== this.inputtext()) field.value = this.inputtext();
      if (this.isFocusInput()) this.growing().fit();
    });
  }

  ngOnInit(): void {
    this.isShowLike = this.doLike.observed;
    this.isShowCollect = this.doCollect.observed;
    this.isShowShare = this.inAppShare.observed;
  }

  doFocus(): void {
    this.field().nativeElement.focus();
  }

  protected write(): void {
    this.inputtext.set(this.field().nativeElement.value);
  }

  protected focusInput(): void {
    if (this.closed()) {
      this.field().nativeElement.blur();
      this.refused.emit();
      return;
    }
    this.closePanels();
    this.isFocused.set(true);
    this.place.settle();
  }

  protected focusOut(): void {
    this.closePanels();
  }

  protected showEmoji(): void {
    this.field().nativeElement.blur();
    this.isShowAt.set(false);
    this.isShowEmoji.set(true);
  }

  protected showAt(): void {
    this.field().nativeElement.blur();
    this.isShowEmoji.set(false);
    this.isShowAt.set(true);
  }

  protected selectEmoji({ name }: Emoticon): void {
    this.insert(` [${name}]`);
  }

  protected selectUser({ nickname }: { nickname: string }): void {
    const mention = ` @${nickname} `;
    if (!this.inputtext().includes(mention)) this.insert(mention);
  }

  /** The keyboard stays while tools are pressed. */
  protected preventBrowserDefault(event: Event): void {
    event.preventDefault();
  }

  protected send(): void {
    const text = this.inputtext();
    if (!text || this.isSending()) return;
    this.doSend.emit(text);
    this.inputtext.set('');
    this.fold();
  }

  /** A tap beside the bar: first the panel closes, then the bar. */
  protected tapB(): void {
    if (this.isShowEmoji() || this.isShowAt()) {
      this.closePanels();
      return;
    }
    this.fold();
    setTimeout(() => {
      if (!this.inputtext() && !this.isFocused()) this.selectedComment.set(null);
    }, forgetAfter);
  }

  /** A statement in the template would answer false, and the framework would then hold back the tap. */
  protected touchB(): void {
    this.isMoving = false;
  }

  /** A finger that moves there counts as one tap. */
  protected moveB(): void {
    if (!this.isMoving) this.tapB();
    this.isMoving = true;
  }

  protected async openCommunityPopover(event: Event): Promise<void> {
    const { CommunityPopoverComponent } = await import('../community-popover/community-popover.component');
    await this.common.openPopover(CommunityPopoverComponent, event, {
      item: this.data() as Post,
      fromType: 'community_detail',
    });
  }

  private insert(piece: string): void {
    if (this.inputtext().length < longestToInsert) this.inputtext.update((text) => text + piece);
  }

  private fold(): void {
    this.closePanels();
    this.isFocused.set(false);
    this.place.forget();
    this.field().nativeElement.blur();
  }

  private closePanels(): void {
    this.isShowEmoji.set(false);
    this.isShowAt.set(false);
  }
}
