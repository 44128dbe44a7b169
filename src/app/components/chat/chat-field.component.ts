import { Component, ElementRef, inject, input, output, signal, viewChild } from '@angular/core';
import type { Emoticon } from '../../utils/records';
import {
  afterMention,
  deleteLast,
  faceOf,
  isBlank,
  isMention,
  markupOf,
  mentionOf,
  mentionsIn,
  writeInto,
} from './field-text';

const enter = 13;

/**
 * A line to write in that shows faces as pictures and mentions in colour. Pasted text stays text. Enter sends.
 *   <app-chat-field #field placeholder="…" (sent)="send()" />, then field.markup() and field.clear()
 */
@Component({
  selector: 'app-chat-field',
  template: `
    <div
      #field
      class="input-div"
      contenteditable="plaintext-only"
      role="textbox"
      tabindex="0"
      enterkeyhint="send"
      [attr.aria-label]="placeholder()"
      [attr.data-placeholder]="isEmpty() ? placeholder() : null"
      (keydown)="press($event)"
      (beforeinput)="beforeInput($event)"
      (input)="write($event)"
      (focus)="focused.emit()"
      (blur)="tidy()"
    ></div>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
      min-width: 0;
    }
    .input-div {
      position: relative;
      min-height: var(--vt-lead-body);
      max-height: calc(5 * var(--vt-lead-body));
      overflow: hidden auto;
      outline: 0;
      white-space: pre-wrap;
      overflow-wrap: anywhere;
      color: var(--vt-font-color-100);
      caret-color: var(--vt-accent);
      -webkit-user-select: text;
      user-select: text;
    }
    .input-div ::ng-deep .at-span {
      color: var(--vt-accent);
    }
    .input-div[data-placeholder]::before {
      content: attr(data-placeholder);
      position: absolute;
      inset: 0;
      overflow: hidden;
      white-space: nowrap;
      text-overflow: ellipsis;
      color: var(--vt-font-color-050);
      pointer-events: none;
    }
  `,
})
export class ChatFieldComponent {
  readonly placeholder = input('');
  readonly sent = output<void>();
  readonly focused = output<void>();
  /** The text has changed, and "@" was typed last. */
  readonly changed = output<{ isAt: boolean }>();
  readonly isEmpty = signal(true);

  private readonly element = viewChild.required<ElementRef<HTMLElement>>('field');
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Where a face goes while the field has no focus. */
  private inputDivSel?: Range | undefined;

  private get field(): HTMLElement {
    return this.element().nativeElement;
  }

  /** With each face as its code, or as a picture. */
  markup(options?: { hasPictures: boolean }): string {
    return markupOf(this.field, options);
  }

  /** For `restore`. */
  draft(): string {
    return markupOf(this.field, { isDraft: true });
  }

  /** Uids. */
  mentions(): string[] {
    return mentionsIn(this.field);
  }

  isBlank(): boolean {
    return isBlank(this.field);
  }

  /** Whoever is writing goes on behind it. */
  restore(draft: string): void {
    this.field.replaceChildren();
    writeInto(this.field, draft);
    this.tell();
    if (document.activeElement === this.field) this.focus();
  }

  clear(): void {
    this.field.replaceChildren();
    this.inputDivSel = undefined;
    this.tell();
  }

  /** With the caret at the end. */
  focus(): void {
    this.field.focus();
    getSelection()?.selectAllChildren(this.field);
    getSelection()?.collapseToEnd();
  }

  /** With the caret where it was, as behind a face that was chosen meanwhile. */
  resume(): void {
    const range = this.inputDivSel;
    this.focus();
    if (!range || !this.field.contains(range.startContainer)) return;
    getSelection()?.removeAllRanges();
    getSelection()?.addRange(range);
  }

  blur(): void {
    this.remember();
    this.field.blur();
  }

  selectEmoji(emoticon: Emoticon): void {
    if (!emoticon.name) return;
    this.insert(faceOf(emoticon));
    this.tell();
  }

  deleteInput(): void {
    deleteLast(this.field);
    this.inputDivSel = undefined;
    this.tell();
  }

  /** The "@" that asked for them gives way. */
  addMentions(people: readonly { uid?: string; name: string }[]): void {
    const last = this.field.lastChild;
    if (last instanceof Text && last.data.endsWith('@')) last.data = last.data.slice(0, -1);
    for (const person of people) this.field.append(mentionOf(person), afterMention);
    this.tell();
    this.focus();
  }

  /** Its code alone tells: the key may say "Enter" while a word is still being composed. */
  protected press(event: KeyboardEvent): void {
    if (event.keyCode !== enter) return;
    event.preventDefault();
    this.sent.emit();
  }

  protected beforeInput(event: InputEvent): void {
    // Some phones report no key for it.
    if (event.inputType === 'insertParagraph' || event.inputType === 'insertLineBreak') {
      event.preventDefault();
      this.sent.emit();
    }
    if (event.inputType === 'deleteContentBackward' && this.deleteMention()) event.preventDefault();
  }

  protected write(event: Event): void {
    const { inputType } = event as InputEvent;
    this.tell(inputType.startsWith('insert') && this.textBeforeCaret().endsWith('@'));
  }

  /** What holds nothing but blanks shows its placeholder again. */
  protected tidy(): void {
    this.remember();
    if (this.isBlank() && !this.isEmpty()) this.clear();
  }

  private tell(isAt = false): void {
    this.isEmpty.set(!this.field.textContent && !this.field.querySelector('img'));
    this.changed.emit({ isAt });
  }

  private remember(): void {
    const selection = getSelection();
    const range = selection?.rangeCount ? selection.getRangeAt(0) : undefined;
    if (range && this.host.contains(range.startContainer)) this.inputDivSel = range.cloneRange();
  }

  private insert(node: Node): void {
    if (this.host.contains(document.activeElement)) this.remember();
    const range = this.inputDivSel;
    if (!range || !this.field.contains(range.startContainer)) {
      this.field.append(node);
      return;
    }
    range.deleteContents();
    range.insertNode(node);
    range.setStartAfter(node);
    range.collapse(true);
    if (document.activeElement === this.field) {
      getSelection()?.removeAllRanges();
      getSelection()?.addRange(range);
    }
  }

  /** The text before the caret. It may stand in it, or between two pieces of the field. */
  private caret(): { text: Text; offset: number } | undefined {
    const { anchorNode, anchorOffset = 0 } = getSelection() ?? {};
    if (anchorNode instanceof Text) return { text: anchorNode, offset: anchorOffset };
    const before = anchorNode?.childNodes[anchorOffset - 1];
    return before instanceof Text ? { text: before, offset: before.length } : undefined;
  }

  private textBeforeCaret(): string {
    const { text, offset } = this.caret() ?? {};
    return text?.data.slice(0, offset) ?? '';
  }

  /** Right behind a mention it goes whole, with the thin space after it. */
  private deleteMention(): boolean {
    const { text, offset } = this.caret() ?? {};
    if (!getSelection()?.isCollapsed || offset !== 1 || text?.data[0] !== afterMention) return false;
    const mention = text.previousSibling;
    if (!isMention(mention)) return false;
    mention.remove();
    text.data = text.data.slice(1);
    // An empty text would hide what stands before it.
    if (!text.data) text.remove();
    this.tell();
    return true;
  }
}
