import { Component, computed, inject, output, signal } from '@angular/core';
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
      {{ label() | translate }}
    </button>
    @if (recorder.isRecording()) {
      <div class="touch-cancel" role="status" [class.over]="isOverCancel()" [style.bottom.px]="barHeight()">
        <b class="num">{{ recorder.left() }}″</b>
        <span class="levels" aria-hidden="true">
          @for (level of recorder.levels(); track $index) {
            <i [style.--level]="level"></i>
          }
        </span>
        {{ (isOverCancel() ? 'chat.text.releaseToCancel' : 'chat.text.slideToCancel') | translate }}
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
      inset: 0;
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: flex-end;
      gap: 8px;
      padding-bottom: 32px;
      background: rgba(var(--vt-card-rgb), 0.96);
      color: var(--vt-font-color-070);
    }
    .touch-cancel b {
      font-size: var(--vt-text-figure, 28px);
      line-height: 1.2;
      color: var(--vt-accent);
    }
    .levels {
      display: flex;
      align-items: center;
      gap: 3px;
      height: 40px;
      color: var(--vt-accent);
    }
    .levels i {
      width: 3px;
      height: calc(3px + 37px * var(--level));
      border-radius: 2px;
      background: currentcolor;
    }
    .over,
    .over .levels,
    .over b {
      color: var(--vt-danger);
    }
  `,
})
export class TalkButtonComponent {
  protected readonly recorder = inject(VoiceRecorder);
  readonly recorded = output<{ file: File; media_long: number }>();
  protected readonly isOverCancel = signal(false);
  /** From the upper edge of the bar to the end of the screen. */
  protected readonly barHeight = signal(0);
  protected readonly label = computed(() => {
    if (!this.recorder.isRecording()) return 'chat.text.holdToTalk';
    return this.isOverCancel() ? 'chat.text.releaseToCancel' : 'chat.text.releaseToSend';
  });

  protected press(event: PointerEvent): void {
    const button = event.target as Element;
    button.setPointerCapture(event.pointerId);
    this.barHeight.set(innerHeight - (button.closest('ion-footer') ?? button).getBoundingClientRect().top);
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
