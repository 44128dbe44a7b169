import { Component, computed, DestroyRef, effect, inject, input, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CoHost } from '../../../../../contract/live/room';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { stored } from '../../../utils/stored';
import { DragToEdge } from './drag-to-edge';

const firstCollapse = 5000;
const collapsesAfter = 6000;
const width = { handle: 20, single: 120, several: 230 };

/**
 * Who speaks in the room, at the edge of the screen. Whoever speaks himself hears by a tap on somebody no more of him, or
 * hears him again. It can be dragged, and folds itself to a narrow handle.
 */
@Component({
  selector: 'app-float-menu',
  imports: [IconDirective, TranslatePipe, UserAvatarComponent],
  template: `
    @if (rtcUserlist().length) {
      <div
        class="speakers"
        role="group"
        [class.left]="!drag.isRight()"
        [class.folded]="!developFlag()"
        [attr.aria-label]="'education.text.speakers' | translate"
        [style]="drag.place()"
        [style.width.px]="width()"
        (touchstart)="drag.start($event); stopTimer()"
        (touchmove)="drag.move($event)"
        (touchend)="drag.end($event); rest()"
      >
        <button
          type="button"
          class="handle"
          [attr.aria-label]="'education.text.speakers' | translate"
          [attr.aria-expanded]="developFlag()"
          (click)="toggle()"
        >
          <svg class="i-12" [icon]="developFlag() === drag.isRight() ? 'next' : 'back'"></svg>
        </button>
        @if (developFlag()) {
          @for (user of rtcUserlist(); track user.uid) {
            <button type="button" (click)="tap(user)">
              @if (user.mzqheadimg !== '0') {
                <app-user-avatar [width]="34" [height]="34" [avatar]="user.mzqheadimg" />
              }
              @if (isRtc() && me() && user.uid !== me()) {
                <span class="heard" [class.not]="!subscribeList().includes(user.uid)">
                  <svg class="i-12" [icon]="subscribeList().includes(user.uid) ? 'mic' : 'muted'"></svg>
                </span>
              }
              <span class="cut">{{ user.nickname }}</span>
            </button>
          }
        }
      </div>
    }
  `,
  styles: `
    .speakers {
      touch-action: none;
      position: absolute;
      z-index: 3;
      right: 0;
      top: 40%;
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      width: 230px;
      padding: 8px 0 8px 20px;
      border-radius: var(--vt-radius-card) 0 0 var(--vt-radius-card);
      background: var(--vt-raised);
      box-shadow: var(--vt-shadow-float);
    }
    .speakers > .i {
      position: absolute;
      left: 4px;
      top: 50%;
      margin-top: -6px;
      color: var(--vt-font-color-050);
    }
    .speakers button {
      position: relative;
      width: 100px;
      padding: 4px;
      font-size: var(--vt-text-badge);
      line-height: var(--vt-lead-badge);
      text-align: center;
    }
    .speakers .av {
      margin: 0 auto 2px;
    }
    .speakers .heard {
      position: absolute;
      left: 56px;
      top: 26px;
      display: grid;
      place-items: center;
      width: 18px;
      height: 18px;
      border-radius: 50%;
      background: var(--vt-accent-fill);
      color: var(--vt-on-accent);
      box-shadow: 0 0 0 1.5px var(--vt-raised);
    }
    .speakers .heard.not {
      background: var(--vt-font-color-050);
    }
    .speakers .handle {
      position: absolute;
      inset: 0 auto 0 0;
      width: 20px;
      padding: 0;
    }
    .cut {
      display: block;
    }
    .folded {
      height: 56px;
      padding: 0;
    }
    .left {
      padding: 8px 20px 8px 0;
      border-radius: 0 var(--vt-radius-card) var(--vt-radius-card) 0;
    }
    .left .handle {
      inset: 0 0 0 auto;
    }
  `,
})
export class FloatMenuComponent {
  readonly rtcUserlist = input.required<CoHost[]>();
  readonly subscribeList = input.required<string[]>();
  readonly subscribe = input.required<(uid: string) => void>();
  readonly isRtc = input(false);

  protected readonly developFlag = signal(false);
  protected readonly drag = new DragToEdge();
  private readonly userinfo = stored('userinfo');
  protected readonly me = computed(() => this.userinfo()?.uid);
  protected readonly width = computed(() => {
    if (!this.developFlag()) return width.handle;
    return this.rtcUserlist().length > 1 ? width.several : width.single;
  });
  private firstTime = true;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    effect(() => {
      if (this.rtcUserlist().length && this.firstTime) untracked(() => this.showFirst());
    });
    const ends = new AbortController();
    const onPress = () => this.timer && this.rest();
    document.addEventListener('pointerdown', onPress, { signal: ends.signal, passive: true });
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      clearTimeout(this.timer);
    });
  }

  protected toggle(): void {
    this.developFlag.update((isOpen) => !isOpen);
    if (this.developFlag()) this.rest();
    else this.stopTimer();
  }

  protected tap({ uid }: CoHost): void {
    if (this.isRtc() && uid !== this.me()) this.subscribe()(uid);
  }

  /** Folds when nobody touches the page for a while. */
  protected rest(after = collapsesAfter): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.developFlag.set(false), after);
  }

  protected stopTimer(): void {
    clearTimeout(this.timer);
  }

  private showFirst(): void {
    this.firstTime = false;
    this.developFlag.set(true);
    this.rest(firstCollapse);
  }
}
