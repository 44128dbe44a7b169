import { inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { BodyOf } from '../../../../../../contract';
import { CommonService } from '../../../../service/common.service';
import { MembershipChanges } from '../../../../service/groups/membership-changes';
import { HttpService } from '../../../../service/http.service';
import { sendOnce } from '../../../../service/request-id';
import { UcenterService } from '../../../../service/ucenter.service';

type Circle = Omit<BodyOf<'community/group/apply_add'>, 'request_id'>;

/** Sends a new circle, which takes its pledge: however often one taps, once. */
export class NewCircle {
  private readonly common = inject(CommonService);
  private readonly changes = inject(MembershipChanges);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);

  readonly isSending = signal(false);

  /** Completes with whether it stands. */
  async send(circle: Circle): Promise<boolean> {
    if (this.isSending()) return false;
    this.isSending.set(true);
    const answer = await firstValueFrom(
      // Its name alone says which one is meant: words that change after a lost answer must not cost a second pledge.
      sendOnce(`circle ${circle.name}`, (request_id) =>
        this.http.post('?route=community/group/apply_add', { ...circle, request_id }),
      ),
    ).catch(() => undefined);
    this.isSending.set(false);
    if (answer?.errcode !== '0') return false;
    this.common.openSuccessToast(this.common.getLangByPath('community.resMsg.createdSuccessfully'));
    this.ucenterService.updateUserinfo();
    // The reader's own lists begin anew. The circle has no id here yet.
    this.changes.next({ id: '', isMember: true, isClosed: false });
    return true;
  }
}
