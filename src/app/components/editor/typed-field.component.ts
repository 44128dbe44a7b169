import {
  afterRenderEffect,
  Component,
  type ElementRef,
  input,
  model,
  numberAttribute,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { keepCaretInSight } from './caret-in-sight';
import { colouring } from './named-parts';
import { type Trigger, TypedTriggers } from './triggers';
import { hasLines, lengthBefore, placeAt, textIn, writeText } from './typed-dom';

/**
 * The field of an editor. Faces, mentions and topics stand in it as they will in the post; its text has the codes of the
 * faces. It grows with its text, unless it is given its `rows`.
 *   <app-typed-field [(text)]="typed.content" [(caret)]="typed.caret" placeholder="…" (triggered)="openPicker($event)" />
 */
@Component({
  selector: 'app-typed-field',
  templateUrl: './typed-field.component.html',
  styleUrl: './typed-field.component.css',
  // The page around it puts the caret at the end of the text when it is tapped.
  host: { class: 'typed', '(click)': '$event.stopPropagation()' },
})
export class TypedFieldComponent {
  readonly text = model.required<string>();
  /** How many characters stand before it; where pickers insert. */
  readonly caret = model(Infinity);
  /** People in it whose names may hold blanks. */
  readonly names = input<readonly string[]>([]);
  readonly placeholder = input('');
  readonly rows = input(0, { transform: numberAttribute });
  /** No longer text can be typed; 0 for any length. */
  readonly most = input(0, { transform: numberAttribute });
  readonly triggered = output<Trigger>();
  readonly focused = output<void>();
  readonly left = output<void>();

  private readonly element = viewChild.required<ElementRef<HTMLElement>>('field');
  private readonly triggers = new TypedTriggers();

  constructor() {
    keepCaretInSight(() => this.field);
    const colour = colouring(() => this.field);
    // Only a text that didn't come from the field is written there: it would break off what is being composed.
    afterRenderEffect(() => {
      const text = this.text();
      if (textIn(this.field) !== text) this.show(text);
      colour(text, this.names());
    });
  }

  /** With the caret at the end. */
  focus(): void {
    this.caret.set(Infinity);
    this.goOn();
  }

  /** With the caret where it was, or behind what has been inserted there. */
  goOn(): void {
    this.field.focus();
    this.placeCaret();
  }

  blur(): void {
    this.field.blur();
  }

  protected press(event: KeyboardEvent): void {
    this.tell(this.triggers.ofKey(event));
  }

  protected write(event: Event): void {
    this.text.set(textIn(this.field));
    this.remember();
    if (!(event as InputEvent).isComposing) this.settle();
    this.tell(this.triggers.ofInput(event as InputEvent));
  }

  /** Once nothing is being composed. */
  protected settle(): void {
    if (this.most() && this.text().length > this.most()) this.text.update((text) => text.slice(0, this.most()));
    if (hasLines(this.field)) this.show(this.text());
  }

  protected remember(): void {
    const { focusNode, focusOffset = 0 } = getSelection() ?? {};
    if (focusNode && this.field.contains(focusNode)) this.caret.set(lengthBefore(this.field, focusNode, focusOffset));
  }

  private get field(): HTMLElement {
    return this.element().nativeElement;
  }

  private show(text: string): void {
    writeText(this.field, text);
    if (this.hasFocus()) this.placeCaret();
  }

  private hasFocus(): boolean {
    return document.activeElement === this.field;
  }

  private placeCaret(): void {
    const { node, offset } = placeAt(this.field, untracked(this.caret));
    getSelection()?.collapse(node, offset);
  }

  private tell(trigger?: Trigger): void {
    if (trigger) this.triggered.emit(trigger);
  }
}
