import { Directive, effect, ElementRef, inject, Injector, input } from '@angular/core';
import { FaceChangePipe } from '../../../pipes/face-change.pipe';
import { type Linked, NameLinks } from './name-links';

const faces = new FaceChangePipe();

/**
 * Adds a text with [face] codes behind what the element holds: `<p [faceText]="post.content"></p>`. The text arrives
 * escaped; what looks like an element in it stays text, so it needs no cleaning.
 * With `linked` the names in it are links.
 */
@Directive({ selector: '[faceText]' })
export class FaceTextDirective {
  readonly faceText = input.required<string>();
  /** Names in the text that lead somewhere. */
  readonly linked = input<Linked>();
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private nodes: ChildNode[] = [];

  constructor() {
    effect(() => this.show(this.faceText(), this.linked()));
  }

  private show(text: string, linked?: Linked): void {
    for (const node of this.nodes) node.remove();
    if (!(linked ? /[&<[@#]/ : /[&<[]/).test(text)) {
      // Most texts are plain, and reading markup is slow.
      this.nodes = [document.createTextNode(text)];
      this.element.append(...this.nodes);
      return;
    }
    const template = document.createElement('template');
    template.innerHTML = faces.transform(text.replaceAll('<', '&lt;'), 'small');
    for (const face of template.content.querySelectorAll('img')) face.alt = '';
    if (linked) this.injector.get(NameLinks).link(template.content, linked);
    this.nodes = [...template.content.childNodes];
    this.element.append(template.content);
  }
}
