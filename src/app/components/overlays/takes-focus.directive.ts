import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** What lies over everything takes the focus when it appears: the keyboard closes, and Escape reaches it. */
@Directive({ selector: '[appTakesFocus]' })
export class TakesFocusDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => this.element.focus({ preventScroll: true }));
  }
}
