import { Component, computed, inject, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { ProfileSaving } from '../../components/fields/profile-saving';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { HttpService } from '../../service/http.service';
import { SingleRecord } from '../../utils/single-record';
import { stored } from '../../utils/stored';

/** The frame around the user's photo. Closes with its picture's address, or with "" when he takes it off. */
@Component({
  selector: 'app-edit-avatar-frame',
  imports: [ListStateComponent, PickerFrameComponent, TranslatePipe, UserAvatarComponent],
  templateUrl: './edit-avatar-frame.page.html',
  styleUrl: './edit-avatar-frame.page.css',
})
export class EditAvatarFramePage {
  private readonly http = inject(HttpService);
  protected readonly userinfo = stored('userinfo');
  protected readonly saving = new ProfileSaving();
  protected readonly offered = new SingleRecord(() => this.http.post('?route=members/userinfo/get_avatar_frames', {}));
  protected readonly frames = computed(() => [{ image: '', name: '' }, ...(this.offered.record() ?? [])]);

  private readonly worn = computed(() => {
    const frame = this.userinfo()?.avatar_frame ?? '';
    return frame === '0' ? '' : frame;
  });
  protected readonly chosen = linkedSignal(() => this.worn());
  protected readonly isChanged = computed(() => this.chosen() !== this.worn());

  constructor() {
    this.offered.load();
  }

  protected submit(): void {
    void this.saving.save({ avatar_frame: this.chosen() }, this.chosen());
  }
}
