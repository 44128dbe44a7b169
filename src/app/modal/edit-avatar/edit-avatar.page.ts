import { Component, inject, input, signal } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { ProfileSaving } from '../../components/fields/profile-saving';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import type { DialogAnswer } from '../../service/common-dialogs';
import { CommonService } from '../../service/common.service';
import { loadAhead } from '../../utils/load-ahead';
import { stored } from '../../utils/stored';

const cropper = () => import('../group-cover-cropper/group-cover-cropper.page');

/** The user's photo, cut to a square. Closes with its address. */
@Component({
  selector: 'app-edit-avatar',
  imports: [IonFooter, PickerFrameComponent, TranslatePipe, UserAvatarComponent],
  template: `
    <app-picker-frame
      [title]="'modal.editUserinfo.title.editAvatar' | translate"
      [label]="'common.button.defind' | translate"
      [isDisabled]="!chosen()"
      [isWaiting]="saving.isWaiting()"
      (confirmed)="submit()"
    >
      <div class="stage">
        <app-user-avatar
          [width]="144"
          [height]="144"
          [avatar]="chosen() || userinfo()?.mzqheadimg"
          [avatarFrame]="userinfo()?.avatar_frame"
        />
        <p class="hint">{{ 'modal.editUserinfo.label.avatarTips' | translate }}</p>
      </div>
    </app-picker-frame>
    <ion-footer>
      <button class="btn wide" [disabled]="saving.isWaiting()" (click)="choose()">
        {{ 'modal.editUserinfo.button.choosePhoto' | translate }}
      </button>
    </ion-footer>
  `,
  styleUrl: '../edit-profile.css',
  styles: `
    .stage {
      display: grid;
      justify-items: center;
      gap: 8px;
      padding: 8px var(--vt-edge);
      text-align: center;
    }
    ion-footer {
      padding: 8px var(--vt-edge) calc(16px + var(--ion-safe-area-bottom, 0px));
      background: var(--vt-card);
    }
  `,
})
export class EditAvatarPage {
  private readonly common = inject(CommonService);
  /** The card that is used up for it. */
  readonly cardId = input<string>();
  protected readonly userinfo = stored('userinfo');
  protected readonly saving = new ProfileSaving();
  /** Uploaded already; when saving it has failed it can be tried again. */
  protected readonly chosen = signal('');

  constructor() {
    loadAhead(cropper);
  }

  protected async choose(): Promise<void> {
    const { GroupCoverCropperPage } = await cropper();
    const componentProps = { width: 1, height: 1, widest: 640 };
    await this.common.openModal(
      { component: GroupCoverCropperPage, componentProps, cssClass: 'modal-100' },
      ({ data }: DialogAnswer<{ url: string }>) => {
        if (!data) return;
        this.chosen.set(data.url);
        this.submit();
      },
    );
  }

  protected submit(): void {
    const user_goods_id = this.cardId();
    void this.saving.save({ mzqheadimg: this.chosen(), ...(user_goods_id && { user_goods_id }) }, this.chosen());
  }
}
