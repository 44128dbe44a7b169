import { inject, Injectable, signal } from '@angular/core';
import { EditorPickers } from '../../../components/editor/editor-pickers';
import type { Trigger } from '../../../components/editor/triggers';
import { CommonService } from '../../../service/common.service';
import type { Emoticon } from '../../../utils/records';
import { SHORT_POST_KIND } from './kinds';
import { ShortPost } from './short-post';

/** The paper above the tools: where the words and the pictures stand. */
interface Paper {
  /** With the caret where it was. */
  goOn: () => void;
  blur: () => void;
  choosePictures: () => void;
}

/** The button of a tool; the codes of typed triggers stand beside them. */
export const tool = { none: -1, emoji: 1, image: 2, vote: 3, at: 5, topic: 6, group: 7, order: 8 } as const;

/** Until the caret is back in the text after a dialog. */
const backAfter = { mention: 100, others: 300 };

/** What the tools of a short post do, and which of them is in use. */
@Injectable()
export class EditorTools {
  private readonly common = inject(CommonService);
  private readonly kind = inject(SHORT_POST_KIND);
  private readonly pickers = inject(EditorPickers);
  private readonly post = inject(ShortPost);

  readonly clickedButton = signal<number>(tool.none);
  readonly showEmoji = signal(false);
  paper?: Paper;

  onTriggered(trigger: Trigger): void {
    void (trigger === 50 ? this.openAtModal(trigger) : this.openTopicModal(trigger));
  }

  async openAtModal(trigger?: Trigger): Promise<void> {
    this.use(trigger ?? tool.at);
    const users = await this.pickers.people('weitie');
    if (users) this.post.typed.insertMentions(users, trigger);
    if (this.kind.goesOnWriting) this.goOn(backAfter.mention);
  }

  async openTopicModal(trigger?: Trigger): Promise<void> {
    this.use(trigger ?? tool.topic);
    const topics = await this.pickers.topics();
    if (topics) this.post.typed.insertTopics(topics, trigger);
    if (this.kind.goesOnWriting) this.goOn(backAfter.others);
  }

  async openGroupModal(): Promise<void> {
    if (this.post.groupFlag()) return;
    if (this.post.isGroupFixed()) {
      this.common.openErrToast(this.common.getLangByPath('community.resMsg.quotedGroup'));
      return;
    }
    this.use(tool.group);
    await this.post.attached.openGroupModal();
    this.goOn(backAfter.others);
  }

  async openVoteModal(): Promise<void> {
    this.use(tool.vote);
    await this.post.attached.openVoteModal();
  }

  async showOrder(): Promise<void> {
    this.use(tool.order);
    await this.post.attached.showOrder();
  }

  selectFile(): void {
    this.use(tool.image);
    this.paper?.choosePictures();
  }

  /** In the place of the keyboard. */
  openEmoji(): void {
    this.use(tool.emoji);
    this.paper?.blur();
    this.showEmoji.set(true);
  }

  selectEmoji({ name }: Emoticon): void {
    if (name) this.post.typed.insert(` [${name}]`);
  }

  hideKeyboard(): void {
    this.paper?.blur();
    this.showEmoji.set(false);
  }

  /** The words are in use, and no tool. */
  clear(): void {
    this.use(tool.none);
  }

  private use(button: number): void {
    this.showEmoji.set(false);
    this.clickedButton.set(button);
  }

  /** Unless another tool is in use by then. */
  private goOn(delay: number): void {
    const button = this.clickedButton();
    setTimeout(() => button === this.clickedButton() && this.paper?.goOn(), delay);
  }
}
