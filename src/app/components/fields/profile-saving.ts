import { DestroyRef, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { BodyOf } from '../../../../contract';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { UcenterService } from '../../service/ucenter.service';

/**
 * How a dialog changes one's own profile: it closes with the new value once the server has it. What was refused or got
 * lost leaves it open as it is.
 *   protected readonly saving = new ProfileSaving();
 *   await this.saving.save({ mood }, mood);
 */
export class ProfileSaving {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  private isOpen = true;

  readonly isWaiting = signal(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isOpen = false));
  }

  /** True when it is saved. */
  async save<Value>(
    change: BodyOf<'members/userinfo/edit_personal_data'>,
    value: Value,
    said = 'modal.editUserinfo.tips.modifiedSuccessfully',
  ): Promise<boolean> {
    if (this.isWaiting()) return false;
    this.isWaiting.set(true);
    const request = this.http.post('?route=members/userinfo/edit_personal_data', change);
    const answer = await firstValueFrom(request).catch(() => undefined);
    this.isWaiting.set(false);
    if (answer?.errcode !== '0') return false;
    this.common.openSuccessToast(this.common.getLangByPath(said));
    if (this.isOpen) await this.common.closeModal(value);
    // Closed before the answer came: nobody has heard of the new value.
    else this.ucenterService.getUserdata().catch(() => undefined);
    return true;
  }
}
