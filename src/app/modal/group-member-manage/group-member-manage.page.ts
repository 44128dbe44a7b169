/*
 * Carries out the actions on one member of a circle: making him an administrator or ending that,
 * muting, unmuting, removing and following. Most actions go through change(), which runs the
 * request and on success lets finish() show a toast and close with an updated copy of the record.
 * Ending an administrator's role and removing a member ask for confirmation first. Muting is left
 * to a second dialog, whose result also ends in finish(), while following keeps the sheet open and
 * writes into the record itself.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupMember } from '../../../../contract/community/group';
import type { ApiResponse } from '../../../../contract/define';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { MomentFormatPipe } from '../../pipes/moment-format.pipe';
import type { DialogAnswer } from '../../service/common-dialogs';
import { CommonService } from '../../service/common.service';
import { CommunityService } from '../../service/community.service';
import { DialogSending } from '../../service/dialog-sending';
import { Circles } from '../../service/groups/circles';
import { HttpService } from '../../service/http.service';
import type { Observable } from 'rxjs';
import { mutedUntil } from '../../utils/muted-until';

/**
 * What can be done with a member of a circle. Closes with `{ data }`, his record as it is now, after each change but a
 * follow; who was removed has no `group_id` any more.
 */
@Component({
  selector: 'app-group-member-manage',
  imports: [DateFormatPipe, MomentFormatPipe, PageBarComponent, TranslatePipe, UserAvatarComponent],
  templateUrl: './group-member-manage.page.html',
  styles: `
    :host {
      background: var(--vt-card);
      padding-bottom: var(--ion-safe-area-bottom, 0px);
    }
    .choices button:active {
      background: var(--vt-press);
    }
    .choices [disabled] {
      color: var(--vt-font-color-030);
    }
  `,
})
export class GroupMemberManagePage {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly http = inject(HttpService);

  readonly data = input.required<GroupMember>();

  /** His mute may have ended since the list was loaded. */
  protected readonly muted = mutedUntil(() => Number(this.data().ban_end));
  protected readonly isFollowed = linkedSignal(() => this.data().attention_author === '1');
  protected readonly sending = new DialogSending();
  /**
   * May be undefined when the circle is not among those that Circles knows; the two checks below
   * allow for that.
   */
  private readonly circle = computed(() => this.circles.find(this.data().group_id));
  /**
   * Whether the reader owns the circle, as opposed to isOfOwner, which is about the member shown.
   * An unknown circle gives false.
   */
  protected readonly isOwner = computed(() => {
    const circle = this.circle();
    return !!circle && this.circles.isOwner(circle);
  });
  /**
   * Either sign is enough: the mark in the member's own record, or his uid being that of the
   * circle's creator. The mark still works when the circle is not found.
   */
  protected readonly isOfOwner = computed(
    () => this.data().creator === '1' || this.data().uid === this.circle()?.create_uid,
  );

  protected addAdministrators(): void {
    this.change(this.setAdmin('1'), { is_admin: '1' });
  }

  protected cancelAdministrators(): void {
    // The level is cleared along with the role, so that the record handed back does not keep the
    // level of a role that has ended.
    const change = { is_admin: '0', admin_level: '0' } as const;
    this.ask('community.group.tips.sure_cancel_administrator', () => this.change(this.setAdmin('0'), change));
  }

  protected async follow(): Promise<void> {
    const { uid } = this.data();
    // The state wanted after the tap. It is fixed before the request and shown only once that has
    // succeeded, so a failure leaves the button as it was.
    const isFollowed = !this.isFollowed();
    const { communityService } = this;
    const isDone = await this.sending.alone(() =>
      isFollowed ? communityService.doAttention(uid) : communityService.cancelAttention(uid),
    );
    if (!isDone) return;
    // Needed besides the Object.assign below: that changes the record in place, the input still
    // holds the same object, and so the linked signal would not notice.
    this.isFollowed.set(isFollowed);
    // The row in the list below opens this sheet again.
    Object.assign(this.data(), { attention_author: isFollowed ? '1' : '0' });
  }

  /** For how long is asked in a picker above this sheet. */
  protected async abstinence(): Promise<void> {
    const { GroupSettingAbstinencePage } = await import('../group-setting-abstinence/group-setting-abstinence.page');
    const componentProps = { data: this.data() };
    // The picker closes with `{ data }` around the record, hence data.data. Closed without a
    // choice it gives no data, and this sheet stays as it is. Only ban_end is taken from the
    // picker's record; ban_status is set here, since the picker leaves it unchanged.
    await this.common.openModal(
      { component: GroupSettingAbstinencePage, componentProps, cssClass: 'modal-60 no-safe-area-top' },
      ({ data }: DialogAnswer<{ data: GroupMember }>) =>
        data && this.finish({ ban_status: '1', ban_end: data.data.ban_end }),
    );
  }

  protected groupCancleBan(): void {
    const { group_id, uid: ban_uid } = this.data();
    const request = this.http.post('?route=community/group_bansend/cancel_ban', { group_id, ban_uid });
    // The end is reset together with the status, because the muted state is worked out from
    // ban_end.
    this.change(request, { ban_status: '0', ban_end: '0' });
  }

  protected clickRemove(): void {
    const { group_id, uid } = this.data();
    const request = this.http.post('?route=community/group_member/remove', { group_id, uid });
    // The request is prepared above but handed to change() only after the confirmation. The empty
    // group_id in the record is how the opener recognises a removal.
    this.ask('community.group.tips.sure_remove_member', () => this.change(request, { group_id: '' }));
  }

  protected close(): void {
    void this.common.closeModal();
  }

  private setAdmin(is_admin: '0' | '1'): Observable<ApiResponse> {
    const { group_id, uid } = this.data();
    return this.http.post('?route=community/group_member/set_admin', { group_id, uid, is_admin });
  }

  /**
   * Puts the member's nickname into the translated question, and runs the callback only when the
   * reader agrees.
   */
  private ask(key: string, confirmed: () => void): void {
    this.common.openConfirm(this.common.getLangByPath(key).replace('{{name}}', this.data().nickname), confirmed);
  }

  /**
   * Common path of the actions that alter the record. The given fields must describe the state
   * after success, since they are merged in without reading the server's answer.
   */
  private change(request: Observable<ApiResponse>, change: Partial<GroupMember>): void {
    this.sending.run(request, () => this.finish(change));
  }

  private finish(change: Partial<GroupMember>): void {
    this.common.openSuccessToast(this.common.getLangByPath('community.group.tips.done'));
    // A copy, so the opener has to take the record from the closing data; its own object is not
    // altered. The change is spread last and wins over the old values.
    void this.common.closeModal({ data: { ...this.data(), ...change } });
  }
}
