import { inject, Injectable } from '@angular/core';
import { CommonService } from './common.service';
import { ToolkitOverlays } from './platform/toolkit';

export type SaveAnswer = 'save' | 'drop' | 'stay';

/** Asks somebody who leaves half-written work what shall become of it. A tap beside the question means that he stays. */
@Injectable({ providedIn: 'root' })
export class SaveQuestion {
  private readonly common = inject(CommonService);
  private readonly overlays = inject(ToolkitOverlays);

  async ask(): Promise<SaveAnswer> {
    const text = (key: string) => this.common.getLangByPath(key);
    const alert = await (
      await this.overlays.alerts()
    ).create({
      cssClass: 'confirm-alert',
      header: text('modal.tips.pleaseConfirm'),
      message: text('community.resMsg.draft'),
      buttons: [
        { text: text('common.button.noSave'), role: 'drop', cssClass: 'alert-role-delete' },
        { text: text('common.button.save'), role: 'save', cssClass: 'alert-role-confirm' },
      ],
    });
    await alert.present();
    const { role } = await alert.onDidDismiss();
    return role === 'drop' || role === 'save' ? role : 'stay';
  }
}
