import { Component, ElementRef, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

const pulse = 100;

/**
 * The letters at the side of a list. A finger that rests on one or slides over them leads there at once:
 *   <app-letters slot="fixed" [groups]="['top', 'A', 'other']" (selected)="scrollTo($event)" />
 */
@Component({
  selector: 'app-letters',
  imports: [TranslatePipe],
  template: `
    @for (group of groups(); track group) {
      <span [attr.data-group]="group" [class.on]="group === present()">
        {{ group === 'top' ? ('chat.text.atTop' | translate) : group === 'other' ? '#' : group }}
      </span>
    }
  `,
  styles: `
    /* Each as high as there is room for all of them. Where they would be too low to read, as on a phone that lies on its
       side, some stand in a second column. */
    :host {
      grid-auto-flow: column;
      grid-template-rows: repeat(auto-fit, clamp(14px, (100vh - 180px) / var(--count), 18px));
      max-height: 100%;
    }
    span {
      display: grid;
      place-items: center;
      min-width: 16px;
    }
  `,
  host: {
    class: 'letters',
    'aria-hidden': 'true',
    '[style.--count]': 'groups().length',
    '(touchstart)': 'doBindEvents($event)',
    '(touchmove)': 'doBindEvents($event)',
  },
})
export class LettersComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly groups = input.required<readonly string[]>();
  readonly selected = output<string>();
  protected readonly present = signal('');

  /** The page itself must not scroll under the finger. */
  protected doBindEvents(event: TouchEvent): void {
    event.preventDefault();
    const [touch] = event.changedTouches;
    const entry =
      touch && document.elementFromPoint(touch.clientX, touch.clientY)?.closest<HTMLElement>('[data-group]');
    if (entry && this.element.contains(entry)) this.clickSideMenu(entry.dataset['group'] ?? '');
  }

  private clickSideMenu(group: string): void {
    this.present.set(group);
    navigator.vibrate?.(pulse);
    this.selected.emit(group);
  }
}
