import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { AvatarFrame } from '../../../../contract/members/userinfo';
import { type ListFace, ListStateComponent } from '../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { ProfileSaving } from '../../components/fields/profile-saving';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { HttpService } from '../../service/http.service';
import { whenOnline } from '../../utils/coming-back';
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
  protected readonly state = signal<ListFace>('loading');
  private readonly offered = signal<readonly AvatarFrame[]>([]);
  protected readonly frames = computed(() => [{ image: '', name: '' }, ...this.offered()]);

  private readonly worn = computed(() => {
    const frame = this.userinfo()?.avatar_frame ?? '';
    return frame === '0' ? '' : frame;
  });
  protected readonly chosen = linkedSignal(() => this.worn());
  protected readonly isChanged = computed(() => this.chosen() !== this.worn());

  constructor() {
    void this.load();
    whenOnline(() => this.state() === 'failed' && void this.load());
  }

  protected async load(): Promise<void> {
    this.state.set('loading');
    const request = this.http.post('?route=members/userinfo/get_avatar_frames', {});
    const answer = await firstValueFrom(request).catch(() => undefined);
    this.offered.set(answer?.data ?? []);
    this.state.set(answer?.errcode === '0' ? 'shown' : 'failed');
  }

  protected submit(): void {
    void this.saving.save({ avatar_frame: this.chosen() }, this.chosen());
  }
}
