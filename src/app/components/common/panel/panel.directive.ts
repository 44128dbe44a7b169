import { afterNextRender, Directive, output } from '@angular/core';

/**
 * What opens in the keyboard's place, as faces do: "back" closes it, and not the page at whose end it stands.
 *   @if (showEmoji()) { <app-emoji-picker appPanel (panelClosed)="showEmoji.set(false)" /> }
 */
@Directive({ selector: '[appPanel]', host: { 'data-panel': '', '(dismissed)': 'panelClosed.emit()' } })
export class PanelDirective {
  readonly panelClosed = output<void>();

  constructor() {
    afterNextRender(() => document.dispatchEvent(new Event('layerWillPresent')));
  }
}
