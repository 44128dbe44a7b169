/*
 * Shows a row of two tools and, below it, the emoji picker when that is open. `active` marks the
 * chosen tool at once, whereas `isOpen` may follow later, after the keyboard has gone. The bottom
 * padding makes room for the keyboard only while the picker is closed, so the two don't add up.
 * Chosen faces and the wish for pictures leave as outputs, and the parent calls `clear` when the
 * user turns elsewhere.
 */
import { Component, inject, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KeyboardPort } from '../../service/platform/keyboard.port';
import type { Emoticon } from '../../utils/records';
import { EmojiPickerComponent } from '../common/emoji-picker/emoji-picker.component';
import { IconDirective } from '../common/icon/icon.directive';
import { PanelDirective } from '../common/panel/panel.directive';
import { type Tool, ToolRowComponent } from './tool-row.component';

/**
 * These numbers tie `active` to a tool's `button`; 0 is left for no tool.
 */
const [faces, pictures] = [1, 2];
/** A phone's keyboard takes so long to go. */
const keyboardGoes = 300;

/** The foot of an editor that takes faces and pictures, and nothing else. It stands in an `ion-footer`. */
@Component({
  selector: 'app-faces-and-pictures',
  imports: [EmojiPickerComponent, IconDirective, PanelDirective, ToolRowComponent, TranslatePipe],
  template: `
    @if (isOpen()) {
      <div class="hang">
        <button
          type="button"
          class="tap"
          [attr.aria-label]="'community.text.lowerKeyboard' | translate"
          (click)="isOpen.set(false)"
        >
          <svg icon="lower"></svg>
        </button>
      </div>
    }
    <app-tool-row [tools]="tools" [active]="active()" />
    @if (isOpen()) {
      <app-emoji-picker appPanel (panelClosed)="isOpen.set(false)" (onClick)="face.emit($event)" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: max(var(--keyboard, 0px), var(--ion-safe-area-bottom, 0px));
      background: var(--vt-card);
      border-top: var(--vt-hair) solid var(--vt-line);
    }
    .hang {
      justify-content: flex-end;
    }
    /* Two tools stand beside each other. */
    app-tool-row {
      width: 112px;
      border: 0;
    }
    app-emoji-picker {
      border-top: var(--vt-hair) solid var(--vt-line);
    }
  `,
  host: { '[style.--keyboard.px]': 'isOpen() ? 0 : keyboard.covered()' },
})
export class FacesAndPicturesComponent {
  protected readonly keyboard = inject(KeyboardPort);
  readonly face = output<Emoticon>();
  /** The reader wants to choose some: the system's chooser opens only inside this tap. */
  readonly choosePictures = output<void>();

  protected readonly isOpen = signal(false);
  protected readonly active = signal(0);
  protected readonly tools: readonly Tool[] = [
    { button: faces, icon: 'smile', label: 'community.text.emoticon', use: () => this.open() },
    { button: pictures, icon: 'image', label: 'community.text.addPicture', use: () => this.choose() },
  ];

  /** Somebody goes on elsewhere. */
  clear(): void {
    // Resetting `active` below matters for an opening that still waits: its timer then finds
    // another value and leaves the picker closed.
    this.isOpen.set(false);
    this.active.set(0);
  }

  private open(): void {
    this.active.set(faces);
    // Read before anything is blurred, since it decides both whether to blur and how long to wait.
    const field = document.activeElement as HTMLElement | null;
    const isWriting = !!field?.matches('textarea, input, [contenteditable="true"]');
    if (isWriting) field?.blur();
    // The tool is compared when the timer fires, not when it is set. If pictures are tapped 100 ms
    // after faces, `active` is 2 at 300 ms, and the picker stays shut. Without a field in use
    // there is no keyboard to wait for, so the delay is 0.
    setTimeout(() => this.isOpen.set(this.active() === faces), isWriting ? keyboardGoes : 0);
  }

  private choose(): void {
    this.isOpen.set(false);
    this.active.set(pictures);
    // Emitted directly, with no timer or promise before it, because the parent's handler has to
    // run within the tap.
    this.choosePictures.emit();
  }
}
