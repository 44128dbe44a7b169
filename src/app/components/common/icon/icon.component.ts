import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { type IconName, icons } from './icons';

/** `<svg icon="heart" class="i-20"></svg>`: a line icon of our own. A button around it needs a label. */
@Component({
  selector: 'svg[icon]',
  template: '<svg:use [attr.href]="reference()" />',
  host: { class: 'i', 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  readonly icon = input.required<IconName>();
  protected readonly reference = computed(() => `#icon-${this.icon()}`);
}

/** All icons stand once in the document; each use of one points there. */
export function installIcons(document: Document): void {
  const symbols = Object.entries(icons).map(
    ([name, shape]) => `<symbol id="icon-${name}" viewBox="0 0 24 24">${shape}</symbol>`,
  );
  document.body.insertAdjacentHTML('afterbegin', `<svg hidden>${symbols.join('')}</svg>`);
}
