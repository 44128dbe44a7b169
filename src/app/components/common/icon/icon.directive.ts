import { Directive, ElementRef, inject, input, type OnChanges } from '@angular/core';
import { type IconName, icons } from './icons';

/** Read once each: a list draws some icons a thousand times, and copies cost less than markup. */
const shapes = new Map<IconName, DocumentFragment>();

function shapeOf(name: IconName): Node {
  let shape = shapes.get(name);
  if (!shape) {
    const drawing = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
    drawing.innerHTML = icons[name];
    shape = document.createDocumentFragment();
    shape.append(...drawing.childNodes);
    shapes.set(name, shape);
  }
  return shape.cloneNode(true);
}

/**
 * `<svg icon="heart" class="i-20"></svg>`: a line icon of our own. A button around it needs a label. The shape stands in
 * the element itself: a reference to a shared one would cost twice the nodes.
 */
@Directive({
  selector: 'svg[icon]',
  host: { class: 'i', 'aria-hidden': 'true', viewBox: '0 0 24 24' },
})
export class IconDirective implements OnChanges {
  readonly icon = input.required<IconName>();
  private readonly element = inject<ElementRef<SVGElement>>(ElementRef).nativeElement;

  ngOnChanges(): void {
    this.element.replaceChildren(shapeOf(this.icon()));
  }
}
