import { Component, computed, DestroyRef, effect, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { formatVideoTime } from '../../../components/education/course-rules';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { Microphone } from './microphone';
import { Room } from './room';
import { RoomDialogs } from './room-dialogs';
import { Speakers } from './speakers';
import { StreamPlayerComponent } from './stream-player.component';

/** What the room looks at: the teacher himself for those who speak with him, the stream for all others. */
@Component({
  selector: 'app-live-stage',
  imports: [FollowButtonComponent, StreamPlayerComponent, TranslatePipe, UserAvatarComponent],
  template: `
    @if (course(); as shown) {
      <div class="film">
        @if (shown.image) {
          <img alt="" [src]="shown.image" />
        }
        @if (speakers.rtcVideo(); as picture) {
          <video autoplay playsinline [muted]="true" [srcObject]="picture"></video>
        } @else if (room.isStreaming()) {
          <app-stream-player
            [address]="address()"
            [isSilent]="speakers.hearsTeacher()"
            [isPaused]="!room.isPresent() || !room.isSeen()"
            (moves)="room.isSettled.set(true)"
            (isOver)="room.isStreaming.set(false)"
          />
        } @else {
          <div class="over">
            <button type="button" class="coming" (click)="dialogs.openAdviseModal()">
              <app-user-avatar [width]="60" [height]="60" [avatar]="shown.teacher_mzqheadimg" />
              {{ shown.teacher_name }}
            </button>
            <span>{{ why() | translate }}</span>
            @if (room.unfollowed(); as teacher) {
              <app-follow-button [user]="teacher" [isFollowed]="false" follow="education.text.follow" />
            }
          </div>
        }
        @if (microphone.isRtcing()) {
          <span class="on-pic right num">
            @if (microphone.isHeard()) {
              <span class="on-air"><i></i><i></i><i></i></span>{{ 'education.text.speakingFor' | translate }}
              {{ time() }}
            } @else {
              {{ 'education.text.connecting' | translate }}
            }
          </span>
        } @else if (room.isStreaming()) {
          <span class="on-pic right">
            <span class="on-air"><i></i><i></i><i></i></span>{{ 'education.text.broadcasting' | translate }}
          </span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }
    /* While one writes on a small phone. */
    @container (max-height: 400px) {
      :host {
        background: var(--vt-purse);
      }
      .film {
        overflow: visible;
        width: calc(40cqh * 16 / 9);
        margin: 0 auto;
      }
      /* In the corner of the room, beside the small picture. */
      .on-pic {
        right: calc(50% - 50cqw + 8px);
      }
    }
    /* The phone is held sideways. */
    :host(.whole) {
      flex: 1;
      min-height: 0;
    }
    :host(.whole) .film {
      width: 100%;
      height: 100%;
      background: var(--vt-purse);
    }
    :host(.whole) .film > img {
      visibility: hidden;
    }
    :host(.whole) .on-pic {
      right: calc(8px + var(--ion-safe-area-right, 0px));
    }
    .coming {
      display: grid;
      justify-items: center;
      gap: 4px;
    }
    video {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      background: var(--vt-cover);
    }
  `,
})
export class LiveStageComponent {
  protected readonly dialogs = inject(RoomDialogs);
  protected readonly microphone = inject(Microphone);
  protected readonly room = inject(Room);
  protected readonly speakers = inject(Speakers);
  protected readonly course = computed(() => this.room.course());
  protected readonly address = computed(() => this.room.detail()?.liveposter ?? '');
  /** There is nothing to see. */
  protected readonly why = computed(() => {
    const state = this.room.courseState();
    if (state === 1) return 'education.text.streamEnded';
    return state === 0 && this.room.isForSale() ? 'education.text.streamStarted' : 'education.text.ontheway';
  });

  /** Since the microphone was opened. */
  private readonly seconds = signal(0);
  protected readonly time = computed(() => formatVideoTime(this.seconds()));

  constructor() {
    let clock: ReturnType<typeof setInterval>;
    effect(() => {
      clearInterval(clock);
      this.seconds.set(0);
      if (this.microphone.isRtcing()) clock = setInterval(() => this.seconds.update((count) => count + 1), 1000);
    });
    inject(DestroyRef).onDestroy(() => clearInterval(clock));
  }
}
