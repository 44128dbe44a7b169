import { Component, inject, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { VoiceRecorder } from './voice-recorder';

/** Talks while it is held; over the area above it the finger cancels. */
@Component({
  selector: 'app-talk-button',
  imports: [TranslatePipe],
  providers: [VoiceRecorder],
  template: `
    <button
      type="button"
      class="field holdfocus"
      [class.on]="recorder.isRecording()"
      (pointerdown)="press($event)"
      (pointermove)="move($event)"
      (pointerup)="release()"
      (pointercancel)="recorder.end(true)"
    >
      {{ 'chat.text.holdToTalk' | translate }}
    </button>
    @if (recorder.isRecording()) {
      <div class="touch-cancel" [class.over]="isOverCancel()" role="status">
        <b class="num">{{ recorder.left() }}″</b>
        {{ (isOverCancel() ? 'chat.text.releaseToCancel' : 'chat.text.releaseToSend') | translate }}
      </div>
    }
  `,
  styles: `
    :host {
      flex: 1;
      align-self: center;
      min-width: 0;
    }
    .field {
      justify-content: center;
      width: 100%;
      color: var(--vt-font-color-100);
      touch-action: none;
      -webkit-user-select: none;
      user-select: none;
      -webkit-touch-callout: none;
    }
    .on {
      background: var(--vt-accent-soft);
      color: var(--vt-accent);
    }
    .touch-cancel {
      position: fixed;
      z-index: 20;
      inset: 0 0 calc(72px + var(--ion-safe-area-bottom, 0px));
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: flex-end;
      gap: 8px;
      padding-bottom: 32px;
      background: rgba(var(--vt-card-rgb), 0.9);
      color: var(--vt-font-color-070);
    }
    .touch-cancel b {
      font-size: var(--vt-text-figure, 28px);
      line-height: 1.2;
      color: var(--vt-accent);
    }
    .over,
    .over b {
      color: var(--vt-danger);
    }
  `,
})
export class TalkButtonComponent {
  protected readonly recorder = inject(VoiceRecorder);
  readonly recorded = output<{ file: File; media_long: number }>();
  protected readonly isOverCancel = signal(false);

  protected press(event: PointerEvent): void {
    (event.target as Element).setPointerCapture(event.pointerId);
    this.isOverCancel.set(false);
    void this.recorder.begin((clip) => this.recorded.emit(clip));
  }

  protected move({ clientX, clientY }: PointerEvent): void {
    this.isOverCancel.set(!!document.elementFromPoint(clientX, clientY)?.closest('.touch-cancel'));
  }

  protected release(): void {
    this.recorder.end(this.isOverCancel());
  }
}
