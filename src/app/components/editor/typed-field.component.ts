import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  input,
  model,
  numberAttribute,
  output,
  viewChild,
} from '@angular/core';
import { GrowingDirective } from '../common/growing/growing.directive';
import { keepCaretInSight } from './caret-in-sight';
import { type Trigger, TypedTriggers } from './triggers';
import { piecesOf } from './typed-text';

/**
 * The text area of an editor. Mentions and topics stand in it as they will in the post: behind the field, whose own
 * letters can't be seen, the same text is drawn in its colours. It grows with its text, unless it is given its `rows`.
 *   <app-typed-field [(text)]="typed.content" placeholder="…" (triggered)="openPicker($event)" />
 */
@Component({
  selector: 'app-typed-field',
  imports: [GrowingDirective],
  templateUrl: './typed-field.component.html',
  styleUrl: './typed-field.component.css',
  // The page around it puts the caret at the end of the text when it is tapped.
  host: { class: 'typed', '[class.coloured]': '!rows()', '(click)': '$event.stopPropagation()' },
})
export class TypedFieldComponent {
  readonly text = model.required<string>();
  /** People in it whose names may hold blanks. */
  readonly names = input<readonly string[]>([]);
  readonly placeholder = input('');
  readonly rows = input(0, { transform: numberAttribute });
  /** No longer text can be typed; 0 for any length. */
  readonly most = input(0, { transform: numberAttribute });
  readonly triggered = output<Trigger>();
  readonly focused = output<void>();
  readonly left = output<void>();

  protected readonly pieces = computed(() => (this.rows() ? [] : piecesOf(this.text(), this.names())));
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');
  private readonly growing = viewChild.required(GrowingDirective);
  private readonly triggers = new TypedTriggers();

  private readonly copy = viewChild.required<ElementRef<HTMLElement>>('copy');

  constructor() {
    keepCaretInSight(() => ({ field: this.field().nativeElement, copy: this.copy().nativeElement }));
    // Only a text that didn't come from the field is written there: it would break off what is being composed.
    afterRenderEffect(() => {
      const field = this.field().nativeElement;
      if (field.value === this.text()) return;
      field.value = this.text();
      this.growing().fit();
    });
  }

  /** With the caret at the end, where pickers insert. */
  focus(): void {
    const field = this.field().nativeElement;
    field.focus();
    field.setSelectionRange(field.value.length, field.value.length);
  }

  blur(): void {
    this.field().nativeElement.blur();
  }

  protected press(event: KeyboardEvent): void {
    this.tell(this.triggers.ofKey(event));
  }

  protected write(event: Event): void {
    this.text.set(this.field().nativeElement.value);
    this.tell(this.triggers.ofInput(event as InputEvent));
  }

  private tell(trigger?: Trigger): void {
    if (trigger) this.triggered.emit(trigger);
  }
}
