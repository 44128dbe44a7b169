import { Component, effect, type ElementRef, inject, signal, untracked, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupMember } from '../../../../../../contract/wchat/wgroup';
import { ChatEmojiPickerComponent } from '../../../../components/chat/chat-emoji-picker.component';
import { PanelDirective } from '../../../../components/common/panel/panel.directive';
import { ChatFieldComponent } from '../../../../components/chat/chat-field.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { PictureFieldDirective } from '../../../../components/uploads/picture-field.directive';
import { toUpload } from '../../../../service/chat/outbox';
import type { DialogAnswer } from '../../../../service/common-dialogs';
import { CommonService, type QueryParams } from '../../../../service/common.service';
import { KeyboardPort } from '../../../../service/platform/keyboard.port';
import { whenUserChanges } from '../../../../service/user-changes';
import { storage } from '../../../../utils/storage';
import { RoomState } from '../room-state';
import { AttachedComponent } from './attached.component';
import { ChatDrafts } from './chat-drafts';
import { TalkButtonComponent } from './talk-button.component';
import { UnsentWordsComponent } from './unsent-words.component';

const largest = 10 * 1024 * 1024;

/** Where the next message is written: words with faces and mentions, a voice, and what the "+" offers. */
@Component({
  selector: 'app-chat-bar',
  imports: [
    PanelDirective,
    AttachedComponent,
    ChatEmojiPickerComponent,
    ChatFieldComponent,
    IconDirective,
    PictureFieldDirective,
    TalkButtonComponent,
    TranslatePipe,
    UnsentWordsComponent,
  ],
  templateUrl: './chat-bar.component.html',
  styleUrl: './chat-bar.component.css',
  host: { '(document:mouseup)': 'closeBeside($event)', '[style.--keyboard.px]': 'keyboard.covered()' },
})
export class ChatBarComponent {
  private readonly common = inject(CommonService);
  private readonly drafts = inject(ChatDrafts);
  protected readonly keyboard = inject(KeyboardPort);
  protected readonly room = inject(RoomState);

  protected readonly isShowEmoji = signal(false);
  protected readonly showFunctionMenu = signal(false);
  protected readonly inputVoice = signal(false);
  private readonly field = viewChild(ChatFieldComponent);
  private readonly streamCommentUpload = viewChild<ElementRef<HTMLInputElement>>('streamCommentUpload');
  private isPicking = false;

  constructor() {
    effect(() => {
      const field = this.field();
      const place = this.room.initParams();
      untracked(() => field?.isEmpty() && field.restore(this.drafts.read(place)));
    });
    whenUserChanges(() => {
      // Another user finds no draft, and nothing of the one before him.
      const draft = this.drafts.read(this.room.initParams());
      this.field()?.clear();
      this.field()?.restore(draft);
    });
    effect(() => {
      if (!this.room.quoteData()) return;
      this.inputVoice.set(false);
      setTimeout(() => this.field()?.focus());
    });
  }

  protected open(path: string, query?: QueryParams): void {
    this.common.gotoDetail(path, query, { fullscreen: true });
  }

  /** All leaves the bar once; no answer touches what is begun meanwhile. */
  protected send(): void {
    const field = this.field();
    if (!field || !this.isSignedIn()) return;
    if (field.isBlank()) return this.say('education.text.liveWarn7');
    const mentions = field.mentions();
    const atcontent = mentions.includes('all') ? 'all' : mentions.join(',');
    this.room.send({ content: field.markup() }, { atcontent });
    field.clear();
    this.isShowEmoji.set(false);
  }

  protected sendSticker(emoticons: string): void {
    if (!this.isSignedIn()) return;
    this.room.send({ emoticons }, { isApart: true });
    this.isShowEmoji.set(false);
  }

  protected sendVoice({ file, media_long }: { file: File; media_long: number }): void {
    this.room.send({ media_src: toUpload, media_type: '1', media_long }, { file, isApart: true });
  }

  protected takephoto(): void {
    this.showFunctionMenu.set(false);
    if (this.isSignedIn()) this.streamCommentUpload()?.nativeElement.click();
  }

  protected sendPictures({ target }: Event): void {
    const input = target as HTMLInputElement;
    const files = [...(input.files ?? [])];
    input.value = '';
    if (files.some(({ size }) => size > largest)) this.say('education.text.max10mb');
    for (const file of files.filter(({ size }) => size <= largest))
      this.room.send({ image: toUpload }, { file, isApart: true });
  }

  protected async recommend(): Promise<void> {
    this.showFunctionMenu.set(false);
    const { RecommandModalPage } = await import('../../../../modal/recommand-modal/recommand-modal.page');
    const cssClass = 'modal-80 no-safe-area-top';
    await this.common.openModal(
      { component: RecommandModalPage, cssClass },
      ({ data }: DialogAnswer<{ id: string; content: string }>) => {
        if (!data) return;
        this.room.quoteData.set(undefined);
        this.room.recommandData.set(data);
      },
    );
  }

  protected write({ isAt }: { isAt: boolean }): void {
    this.drafts.keep(this.room.initParams(), this.field()?.draft() ?? '');
    if (isAt && this.room.isGroup()) void this.mention();
  }

  protected openEmoji(): void {
    this.showFunctionMenu.set(false);
    this.field()?.blur();
    this.inputVoice.set(false);
    this.isShowEmoji.update((isShown) => !isShown);
  }

  protected toggleFunctionMenu(): void {
    this.isShowEmoji.set(false);
    this.field()?.blur();
    this.inputVoice.set(false);
    this.showFunctionMenu.update((isShown) => !isShown);
  }

  protected toggleVoice(): void {
    if (!this.isSignedIn()) return;
    this.closePanels();
    this.inputVoice.update((isVoice) => !isVoice);
    if (!this.inputVoice()) setTimeout(() => this.field()?.focus());
  }

  protected closePanels(): void {
    this.isShowEmoji.set(false);
    this.showFunctionMenu.set(false);
  }

  protected closeBeside({ target }: Event): void {
    if (!(target as Element).closest('.holdfocus')) this.closePanels();
  }

  private async mention(): Promise<void> {
    if (this.isPicking) return;
    this.isPicking = true;
    const page = await import('../../../../modal/chat-mention/chat-mention.page').catch(() => undefined);
    // Without a line there is no list to choose from; the next "@" tries again.
    if (!page) {
      this.isPicking = false;
      return;
    }
    const hasAll = () => this.room.detail()?.is_admin === '1';
    const componentProps = { groupId: this.room.initParams().wgroup_id, hasAll };
    const cssClass = 'modal-80 no-safe-area-top';
    await this.common.openModal(
      { component: page.ChatMentionPage, componentProps, cssClass },
      ({ data }: DialogAnswer<ChatGroupMember[]>) => {
        this.isPicking = false;
        if (data) this.field()?.addMentions(data.map(({ uid, uname, nickname }) => ({ uid, name: uname || nickname })));
      },
    );
  }

  /** What is typed waits in the field for whose login has expired. */
  private isSignedIn(): boolean {
    const isSignedIn = !!storage.read('token');
    if (!isSignedIn) this.common.openLoginPage();
    return isSignedIn;
  }

  private say(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}
