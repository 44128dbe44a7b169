import { afterNextRender, Component, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PanelDirective } from '../../../components/common/panel/panel.directive';
import type { Bubble } from '../../../service/chat/bubble';
import { MessageActions } from './message-actions';
import { PressMenu } from './press-menu';

const fromEdge = 8;
/** So far from the finger it isn't covered. */
const fromFinger = 24;
const steps: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

/** What can be done with a message. */
@Component({
  selector: 'app-message-menu',
  imports: [PanelDirective, TranslatePipe],
  template: `
    @let message = bubble().message();
    <div
      class="press-menu holdpressmenu"
      role="menu"
      tabindex="-1"
      appPanel
      (panelClosed)="menu.hidepressmenu()"
      [class.show-bottom]="menu.open()?.isBelow"
      [class.show]="!menu.open()?.isBelow"
      [attr.aria-label]="'chat.text.messageActions' | translate"
      (keydown)="move($event)"
    >
      @if (isText()) {
        <button type="button" role="menuitem" (click)="actions.copyItem(message)">
          {{ 'chat.text.copy' | translate }}
        </button>
      }
      @if (bubble().standing() !== 'sent') {
        <button type="button" role="menuitem" (click)="actions.drop(bubble())">
          {{ 'chat.text.delete' | translate }}
        </button>
      } @else {
        @if (isText()) {
          <button type="button" role="menuitem" (click)="actions.selectItem(message)">
            {{ 'chat.text.select' | translate }}
          </button>
        }
        <button type="button" role="menuitem" (click)="actions.quoteItem(message)">
          {{ 'chat.text.quote' | translate }}
        </button>
        @if (isOwn()) {
          <button
            type="button"
            role="menuitem"
            [disabled]="!actions.cancallback(message)"
            (click)="actions.recall(message)"
          >
            {{ 'recall.text.recall' | translate }}
          </button>
        } @else {
          <button type="button" role="menuitem" (click)="actions.doReport(message.link_uid)">
            {{ 'chat.text.report' | translate }}
          </button>
        }
      }
    </div>
  `,
  styles: `
    /* It takes no room beside the bubble. */
    :host {
      display: contents;
    }
    .press-menu {
      position: absolute;
      z-index: 2;
      left: 0;
      display: flex;
      flex-wrap: wrap;
      width: max-content;
      max-width: calc(100vw - 2 * var(--vt-edge));
      border-radius: var(--vt-radius-card);
      background: var(--vt-raised);
      box-shadow: var(--vt-shadow-menu);
      overflow: hidden;
    }
    :host-context(.own) .press-menu {
      left: auto;
      right: 0;
    }
    .show {
      bottom: calc(100% + 8px);
    }
    .show-bottom {
      top: calc(100% + 8px);
    }
    button {
      min-width: 52px;
      height: var(--vt-tap);
      padding: 0 12px;
      white-space: nowrap;
    }
    button + button {
      border-left: var(--vt-hair) solid var(--vt-line);
    }
    button:focus-visible {
      outline-offset: -4px;
    }
    button:active {
      background: var(--vt-press);
    }
    button:disabled {
      color: var(--vt-font-color-030);
    }
  `,
})
export class MessageMenuComponent {
  readonly bubble = input.required<Bubble>();
  readonly isOwn = input.required<boolean>();
  readonly isText = input.required<boolean>();
  protected readonly actions = inject(MessageActions);
  protected readonly menu = inject(PressMenu);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => {
      this.keepInView(this.element.firstElementChild as HTMLElement);
      this.entries()[0]?.focus({ preventScroll: true });
    });
  }

  protected move(event: KeyboardEvent): void {
    const entries = this.entries();
    const step = steps[event.key];
    if (step) {
      event.preventDefault();
      const present = entries.indexOf(document.activeElement as HTMLElement);
      entries.at((present + step) % entries.length)?.focus();
    } else if (['Escape', 'Tab'].includes(event.key)) this.menu.hidepressmenu();
  }

  private entries(): HTMLElement[] {
    return [...this.element.querySelectorAll<HTMLElement>('button:enabled')];
  }

  /** A long message ends outside the screen: its menu stands beside the finger then. */
  private keepInView(menu: HTMLElement): void {
    const view = menu.closest('ion-content')?.getBoundingClientRect();
    const { top, bottom, left, right, height } = menu.getBoundingClientRect();
    const { isBelow, at } = this.menu.open() ?? {};
    if (!view || at === undefined) return;
    const isOutside = top < view.top || bottom > view.bottom;
    const beside = isBelow ? at + fromFinger : at - fromFinger - height;
    const x = Math.max(view.left + fromEdge - left, Math.min(0, view.right - fromEdge - right));
    menu.style.translate = `${x}px ${isOutside ? beside - top : 0}px`;
  }
}
