import { Component, DestroyRef, ElementRef, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

const staysFor = 5000;
/** How far left of the tap it begins. */
const leftOf = { l: 30, r: 155 };
const above = 8;

/**
 * Says, beside a tapped label with the class `live-type`, what speaking with the teacher is. A tap anywhere takes it away.
 * It moves with the page, so its parent is the one that scrolls and has a position of its own.
 */
@Component({
  selector: 'app-speak-hint',
  imports: [TranslatePipe],
  template: `
    @if (place(); as at) {
      <p role="status" [class]="at.lr" [style.top.px]="at.top" [style.left.px]="at.left">
        {{ 'education.text.speakHint' | translate }}
      </p>
    }
  `,
  styles: `
    p {
      position: absolute;
      z-index: 3;
      width: 184px;
      padding: 12px;
      border-radius: var(--vt-radius-card);
      background: var(--vt-toast);
      color: var(--vt-on-toast);
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      transform: translateY(-100%);
    }
    p::after {
      content: '';
      position: absolute;
      left: 24px;
      bottom: -5px;
      width: 12px;
      height: 12px;
      border-radius: 2px;
      background: inherit;
      transform: rotate(45deg);
      clip-path: polygon(100% 0, 100% 100%, 0 100%);
    }
    .r::after {
      left: 149px;
    }
  `,
})
export class SpeakHintComponent {
  protected readonly place = signal<{ top: number; left: number; lr: 'l' | 'r' } | undefined>(undefined);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const ends = new AbortController();
    for (const event of ['touchend', 'mouseup'] as const) {
      document.addEventListener(event, ({ target }) => this.onTap(target), { signal: ends.signal, passive: true });
    }
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      clearTimeout(this.timer);
    });
  }

  toggle({ clientX, clientY }: MouseEvent, lr: 'l' | 'r'): void {
    clearTimeout(this.timer);
    const ground = this.element.parentElement?.getBoundingClientRect();
    if (this.place() || !ground) {
      this.place.set(undefined);
      return;
    }
    this.timer = setTimeout(() => this.place.set(undefined), staysFor);
    this.place.set({ top: clientY - ground.top - above, left: clientX - ground.left - leftOf[lr], lr });
  }

  private onTap(target: EventTarget | null): void {
    clearTimeout(this.timer);
    if (!(target instanceof Element && target.closest('.live-type'))) this.place.set(undefined);
  }
}
