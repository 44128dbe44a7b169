/*
 * Draws a toolbar from a fixed table of buttons and turns a tap into a format with the value to
 * set. It changes no text and keeps no record of what is on: the editor passes that in, applies
 * what comes out, and passes the new state back, which lights the buttons.
 */
import { afterNextRender, Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { nextTask } from '../../utils/next-task';
import { IconDirective } from '../common/icon/icon.directive';
import type { IconName } from '../common/icon/icons';

/** What a selection is made of, by the names of the formats. */
export type Formats = Readonly<Record<string, unknown>>;

export interface Format {
  name: string;
  /** False takes it off. */
  value: unknown;
}

interface Button extends Format {
  label: string;
  icon?: IconName;
}

/**
 * A name may stand on several buttons, one for each value, so name and value together tell them
 * apart. Left alignment is the absence of an alignment, hence its `false`.
 */
const groups: readonly (readonly Button[])[] = [
  [
    { name: 'bold', value: true, label: 'community.format.bold' },
    { name: 'italic', value: true, label: 'community.format.italic' },
    { name: 'underline', value: true, label: 'community.format.underline' },
    { name: 'strike', value: true, label: 'community.format.strike' },
  ],
  [
    { name: 'blockquote', value: true, label: 'community.text.quote', icon: 'quote' },
    { name: 'code-block', value: true, label: 'community.format.code', icon: 'code' },
  ],
  [
    { name: 'header', value: 1, label: 'community.format.heading1' },
    { name: 'header', value: 2, label: 'community.format.heading2' },
  ],
  [
    { name: 'list', value: 'ordered', label: 'community.format.numbers', icon: 'numbers' },
    { name: 'list', value: 'bullet', label: 'community.format.bullets', icon: 'bullets' },
  ],
  [
    { name: 'align', value: false, label: 'community.text.alignLeft', icon: 'left' },
    { name: 'align', value: 'center', label: 'community.text.center', icon: 'centre' },
    { name: 'align', value: 'right', label: 'community.text.alignRight', icon: 'right' },
    { name: 'align', value: 'justify', label: 'community.format.justify', icon: 'justify' },
  ],
  [{ name: 'clean', value: true, label: 'community.format.clean', icon: 'clean' }],
];

/** The formats of a text in one line that scrolls sideways. The text keeps the focus, and the phone its keyboard. */
@Component({
  selector: 'app-format-bar',
  imports: [IconDirective, TranslatePipe],
  templateUrl: './format-bar.component.html',
  styleUrl: './format-bar.component.css',
  host: { role: 'toolbar', '(mousedown)': '$event.preventDefault()' },
})
export class FormatBarComponent {
  readonly active = input.required<Formats>();
  readonly chosen = output<Format>();
  /** The page comes in first. */
  protected readonly groups = signal<typeof groups>([]);

  constructor() {
    // Until this task has run the bar stands there without buttons.
    afterNextRender(() => void nextTask().then(() => this.groups.set(groups)));
  }

  protected isOn({ name, value }: Button): boolean {
    // Compares strictly, so a number must arrive as a number, and a selection that mixes two
    // headings lights neither. A button whose own value is `false` is never lit.
    return value !== false && this.active()[name] === value;
  }

  protected choose(button: Button): void {
    // A lit button gives `false`, another one its own value: with heading 1 on, its button sends
    // `false` and that of heading 2 sends 2. Left sends `false` either way.
    this.chosen.emit({ name: button.name, value: !this.isOn(button) && button.value });
  }
}
