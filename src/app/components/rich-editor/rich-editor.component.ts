import {
  Component,
  effect,
  ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  untracked,
  ViewEncapsulation,
} from '@angular/core';
import Quill, { type Delta, Range } from 'quill/core';
import { type Trigger, TypedTriggers } from '../editor/triggers';
import { FormatBarComponent, type Formats } from './format-bar.component';
import { registerFormats } from './formats';
import { faceCodes, keepBlanks, showFaces, strangePictures } from './markup';

/** A place in the text. It moves along while words come and go before it. */
export interface Place {
  index: number;
}

export interface PastedPicture {
  file: File;
  place: Place;
}

registerFormats();

/** What the editor keeps among the words for its own use. */
const marks = /<span class="ql-(?:ui|cursor)"[^>]*>\uFEFF?<\/span>/g;
const pictures = ['image/png', 'image/jpeg', 'image/gif', 'image/webp'];

/**
 * A text with formats and pictures, and the line of its formats above it. The library behind it is known here alone.
 *   <app-rich-editor [body]="content()" placeholder="…" (changed)="…" (pasted)="upload($event)" />
 */
@Component({
  selector: 'app-rich-editor',
  imports: [FormatBarComponent],
  template: `<app-format-bar [active]="active()" (chosen)="format($event.name, $event.value)" />`,
  styleUrls: ['../reading/reading.component.css', './rich-editor.component.css'],
  encapsulation: ViewEncapsulation.None,
})
export class RichEditorComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** A new one takes the place of the whole text. */
  readonly body = input('');
  readonly placeholder = input('');
  readonly changed = output<void>();
  readonly focused = output<void>();
  readonly left = output<void>();
  /** An "@" or "#" stands in the text now. */
  readonly triggered = output<Trigger>();
  /** Pictures from elsewhere wait to be uploaded; they aren't in the text. */
  readonly pasted = output<PastedPicture>();

  protected readonly active = signal<Formats>({});
  private readonly container = document.createElement('div');
  private readonly quill = new Quill(this.container, {
    modules: {
      // "2. " begins a sentence as often as a list.
      keyboard: { bindings: { 'list autofill': null } },
      uploader: { mimetypes: pictures, handler: (range: Range, files: File[]) => this.takeFiles(range, files) },
    },
  });
  private readonly triggers = new TypedTriggers();
  private readonly places = new Set<Place>();
  private isLookDue = false;

  constructor() {
    effect(() => {
      const body = this.body();
      untracked(() => this.show(body));
    });
    effect(() => {
      const { dataset } = this.quill.root;
      dataset['placeholder'] = this.quill.root.ariaLabel = this.placeholder();
    });
    this.quill.on('text-change', (change) => this.follow(change));
    this.quill.on('editor-change', () => this.lookAtFormats());
    this.hearDocument();
  }

  ngOnInit(): void {
    this.host.append(this.container);
  }

  /** As it is stored; "<p><br></p>" when there is nothing. */
  html(): string {
    return faceCodes(this.quill.root.innerHTML.replace(marks, ''));
  }

  /** Each paragraph ends in a line break, the last one too; pictures count nothing. */
  text(): string {
    return this.quill.getText();
  }

  /** Where the cursor is, or was when the text lost the focus; 0 when it never had it. */
  cursor(): number {
    if (this.hasFocus()) this.quill.update();
    return this.quill.selection.savedRange.index;
  }

  /** Behind everything. */
  end(): number {
    return this.quill.getLength() - 1;
  }

  /** Follows a place until it is let go. */
  hold(index = this.cursor()): Place {
    const place = { index };
    this.places.add(place);
    return place;
  }

  release(place: Place): void {
    this.places.delete(place);
  }

  /** Answers with where the text ends. A character before it gives way when it is the `typed` one. The cursor stays. */
  insertText(index: number, text: string, typed = ''): number {
    this.leaveKeyboard();
    const start = typed && this.quill.getText(index - 1, 1) === typed ? index - 1 : index;
    if (start < index) this.quill.deleteText(start, 1, 'user');
    this.quill.insertText(start, text, 'user');
    return start + text.length;
  }

  /**
   * Answers with the place behind it. A picture with a line of its own divides the one that it comes into, and has so many
   * free lines behind it. The cursor stays.
   */
  insertEmbed(index: number, name: 'image' | 'contentImg' | 'face', value: unknown, freeLines = 0): number {
    this.leaveKeyboard();
    const isDividing = name === 'contentImg' && this.quill.getLine(index)[1] > 0;
    this.quill.insertEmbed(index, name, value, 'user');
    const behind = index + (isDividing ? 2 : 1);
    const isFree = this.quill.getLine(behind)[0]?.length() === 1;
    if (freeLines) this.quill.insertText(behind, '\n'.repeat(freeLines - Number(isFree)), 'user');
    const picture = this.quill.getLeaf(behind)[0]?.domNode as Element | undefined;
    picture?.scrollIntoView?.({ block: 'nearest' });
    return behind;
  }

  /** With `isQuiet` it only remembers where to go on: the phone's keyboard stays away. */
  moveCursor(index: number, { isQuiet = false } = {}): void {
    if (isQuiet && !this.hasFocus()) this.quill.selection.savedRange = new Range(index);
    else this.quill.setSelection(index, 0, 'user');
  }

  /** Brings the place where one writes into sight, when something has taken room from the text. */
  showCursor(): void {
    const bounds = this.quill.selection.getBounds(this.cursor());
    if (bounds) this.quill.scrollRectIntoView(bounds);
  }

  /** Of what is selected, or was when the text lost the focus. */
  format(name: string, value: unknown): void {
    const { index, length } = this.quill.selection.savedRange;
    if (name === 'clean') this.clean();
    else if (this.hasFocus() || !isOfLines(name)) this.quill.format(name, value, 'user');
    else {
      this.leaveKeyboard();
      this.quill.formatLine(index, length, name, value, 'user');
    }
    // The library says nothing of a format that the next letter will have.
    this.lookAtFormats();
  }

  hasFocus(): boolean {
    return this.quill.hasFocus();
  }

  focus(): void {
    this.quill.focus();
  }

  blur(): void {
    if (this.hasFocus()) this.quill.blur();
  }

  private show(body: string): void {
    if (body === this.html()) return;
    this.quill.setContents(this.quill.clipboard.convert({ html: showFaces(keepBlanks(body)) }), 'silent');
    this.quill.history.clear();
  }

  private clean(): void {
    const { index, length } = this.quill.getSelection(true);
    if (length) this.quill.removeFormat(index, length, 'user');
    else for (const name of Object.keys(this.quill.getFormat())) this.quill.format(name, false, 'user');
  }

  private hearDocument(): void {
    const { root } = this.quill;
    root.classList.add('read');
    root.role = 'textbox';
    root.ariaMultiLine = 'true';
    root.addEventListener('focus', () => this.focused.emit());
    root.addEventListener('blur', () => this.left.emit());
    root.addEventListener('click', ({ target }) => this.goBehind(target));
    root.addEventListener('keyup', () => this.lookAtFormats());
    root.addEventListener('keydown', (event) => this.tell(this.triggers.ofKey(event)));
    root.addEventListener('input', (event) => this.tell(this.triggers.ofInput(event)));
    // The library takes the placeholder away only when the word is finished.
    root.addEventListener('compositionstart', () => root.classList.add('composing'));
    root.addEventListener('compositionend', () => root.classList.remove('composing'));
  }

  /** Browsers leave the cursor where it was, even in another field, when a picture is tapped. */
  private goBehind(target: EventTarget | null): void {
    const picture = target instanceof HTMLImageElement && Quill.find(target);
    if (picture && !(picture instanceof Quill)) this.quill.setSelection(this.quill.getIndex(picture) + 1, 0, 'user');
  }

  /** A key tells before its character stands in the text. */
  private tell(trigger?: Trigger): void {
    if (trigger) setTimeout(() => this.triggered.emit(trigger));
  }

  private follow(change: Delta): void {
    for (const place of this.places) place.index = change.transformPosition(place.index, true);
    for (const { index, file } of strangePictures(change)) {
      this.quill.deleteText(index, 1, 'user');
      if (file) this.pasted.emit({ file, place: this.hold(index) });
    }
    this.changed.emit();
  }

  private takeFiles({ index, length }: Range, files: readonly File[]): void {
    if (length) this.quill.deleteText(index, length, 'user');
    for (const file of files) this.pasted.emit({ file, place: this.hold(index) });
  }

  /** Once a frame: keys come faster. */
  private lookAtFormats(): void {
    if (this.isLookDue) return;
    this.isLookDue = true;
    requestAnimationFrame(() => {
      this.isLookDue = false;
      const range = this.hasFocus() && this.quill.getSelection();
      const formats = range ? this.quill.getFormat(range) : this.active();
      if (JSON.stringify(formats) !== JSON.stringify(this.active())) this.active.set(formats);
    });
  }

  /** The library takes the focus with every change while the page's selection is still in the text. */
  private leaveKeyboard(): void {
    const selection = document.getSelection();
    if (!this.hasFocus() && this.quill.root.contains(selection?.anchorNode ?? null)) selection?.removeAllRanges();
  }
}

const isOfLines = (name: string) => ['align', 'blockquote', 'code-block', 'header', 'list'].includes(name);
