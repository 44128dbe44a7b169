import { Component, effect, ElementRef, inject, input } from '@angular/core';
import { type IconName, icons } from './icons';

/**
 * `<svg icon="heart" class="i-20"></svg>`: a line icon of our own. A button around it needs a label. The shape stands in
 * the element itself: a reference to a shared one would cost twice the nodes.
 */
@Component({
  selector: 'svg[icon]',
  template: '',
  host: { class: 'i', 'aria-hidden': 'true', viewBox: '0 0 24 24' },
})
export class IconComponent {
  readonly icon = input.required<IconName>();

  constructor() {
    const element = inject<ElementRef<SVGElement>>(ElementRef).nativeElement;
    effect(() => (element.innerHTML = icons[this.icon()]));
  }
}
