import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { Room } from './room';
import { RoomDialogs } from './room-dialogs';

/** What the room looks at: the course's picture until the teacher comes. */
@Component({
  selector: 'app-live-stage',
  imports: [TranslatePipe, UserAvatarComponent],
  template: `
    @if (course(); as shown) {
      <div class="film">
        @if (shown.image) {
          <img alt="" [src]="shown.image" />
        }
        <div class="over">
          <button type="button" class="coming" (click)="dialogs.openAdviseModal()">
            <app-user-avatar [width]="60" [height]="60" [avatar]="shown.teacher_mzqheadimg" />
            {{ shown.teacher_name }}
          </button>
          <span>{{ 'education.text.ontheway' | translate }}</span>
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }
    .coming {
      display: grid;
      justify-items: center;
      gap: 4px;
    }
  `,
})
export class LiveStageComponent {
  protected readonly dialogs = inject(RoomDialogs);
  private readonly room = inject(Room);
  protected readonly course = computed(() => this.room.course());
}
