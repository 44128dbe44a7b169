import { inject, Injectable, signal } from '@angular/core';
import { EditorPickers } from '../../../components/editor/editor-pickers';
import type { Trigger } from '../../../components/editor/triggers';
import type { Place } from '../../../components/rich-editor/rich-editor.component';
import type { Emoticon } from '../../../utils/records';
import { LONG_ARTICLE_KIND } from './kinds';
import { LongArticle } from './long-article';

/** The button of a tool; the codes of typed triggers stand beside them. */
export const tool = {
  none: -1,
  format: 0,
  emoji: 1,
  image: 2,
  vote: 3,
  at: 5,
  topic: 6,
  group: 7,
  /** Trades, and where there is one the panel of the market. */
  order: 8,
} as const;

/** Until the keyboard has gone, whose place a panel takes. */
const keyboardGone = 300;
const closed = { showTextFormat: false, showEmoji: false, showMarketInfo: false, toolbarHeight: 350 };

/** What the tools of a long article do, which of them is in use, and which panel is open. */
@Injectable()
export class ArticleTools {
  private readonly article = inject(LongArticle);
  private readonly kind = inject(LONG_ARTICLE_KIND);
  private readonly pickers = inject(EditorPickers);

  readonly clickedButton = signal<number>(tool.none);
  readonly config = signal(closed);
  /** Where faces go: several stand in the order in which they were tapped. */
  private emojiIndex?: Place;

  openFormats(): void {
    this.openPanel(tool.format, { showTextFormat: true });
  }

  openEmoji(): void {
    if (this.emojiIndex) this.article.editor?.release(this.emojiIndex);
    this.emojiIndex = this.article.editor?.hold();
    this.openPanel(tool.emoji, { showEmoji: true });
  }

  showMarket(): void {
    this.use(tool.order);
    this.config.set({ ...closed, showMarketInfo: true });
  }

  closePanels(): void {
    this.config.set(closed);
  }

  hideKeyboard(): void {
    this.article.editor?.blur();
    this.closePanels();
  }

  /** The words are in use, and no tool. */
  clear(): void {
    this.closePanels();
    this.clickedButton.set(tool.none);
  }

  selectEmoji({ name }: Emoticon): void {
    const { editor } = this.article;
    if (!name || !editor || !this.emojiIndex) return;
    const place = editor.insertText(this.emojiIndex.index, ' ');
    this.emojiIndex.index = editor.insertText(editor.insertEmbed(place, 'face', name), ' ');
    if (this.kind.picture === 'image') editor.moveCursor(this.emojiIndex.index, { isQuiet: true });
  }

  onTriggered(trigger: Trigger): void {
    if (this.kind.hasTriggers) void (trigger === 50 ? this.openAtModal(trigger) : this.openTopicModal(trigger));
  }

  async openAtModal(trigger?: Trigger): Promise<void> {
    this.use(trigger ?? tool.at);
    const users = await this.pickers.people();
    if (users?.length) this.insert(users.map(({ nickname }) => `@${nickname}`).join(' '), trigger && '@');
  }

  async openTopicModal(trigger?: Trigger): Promise<void> {
    this.use(trigger ?? tool.topic);
    const topics = await this.pickers.topics();
    if (topics?.length) this.insert(topics.map(({ title }) => ` ${title} `).join(' '), trigger && '#');
  }

  async openGroupModal(): Promise<void> {
    this.use(tool.group);
    await this.article.attached.openGroupModal();
  }

  async openVoteModal(): Promise<void> {
    this.use(tool.vote);
    await this.article.attached.openVoteModal();
  }

  async showOrder(): Promise<void> {
    await this.article.attached.showOrder();
  }

  newLine(): void {
    this.insert('\n');
  }

  use(button: number): void {
    this.hideKeyboard();
    this.clickedButton.set(button);
  }

  private openPanel(button: number, panel: Partial<typeof closed>): void {
    this.article.editor?.blur();
    setTimeout(() => {
      this.clickedButton.set(button);
      this.config.set({ ...closed, ...panel });
    }, keyboardGone);
  }

  /** A typed character that opened the picker gives way to its answer. */
  private insert(text: string, typed?: string): void {
    const { editor } = this.article;
    editor?.moveCursor(editor.insertText(editor.cursor(), text, typed));
  }
}
