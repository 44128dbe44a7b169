/*
 * Lets the reader choose a length from banDurations and asks the server to mute a member for that
 * long. On confirming, banTimes turns the choice into a start and an end, which are sent with the
 * ids of the circle and the member. Success closes the picker with a copy of the record holding
 * the new end. One particular refusal leaves the whole stack of dialogs, and any other keeps the
 * picker open.
 */
import { Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupMember } from '../../../../contract/community/group';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { parseDate } from '../../utils/dates';
import { type BanDuration, banDurations, banTimes } from './ban-durations';

const noLongerApplies = '01';

/**
 * Turns a written time into whole seconds since 1970 as text, the form that ban_end has in the
 * record. Where parseDate finds no time the result is "0".
 */
const secondsOf = (time: string) => String((parseDate(time)?.getTime() ?? 0) / 1000);

/** For how long a member of a circle may not write there. Closes with `{ data }`, his record, once he may not. */
@Component({
  selector: 'app-group-setting-abstinence',
  imports: [PickerFrameComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'community.group.title.ban_time' | translate"
      [label]="'community.group.button.sure' | translate"
      [isWaiting]="sending.isOn()"
      (confirmed)="determine()"
    >
      <div role="radiogroup" [attr.aria-label]="'community.group.title.ban_time' | translate">
        @for (duration of durations; track $index) {
          <app-picker-row isSingle [isChosen]="duration === chosen()" (chosen)="chosen.set(duration)">
            <span class="grow">{{ duration.count }}{{ duration.unit | translate }}</span>
          </app-picker-row>
        }
      </div>
    </app-picker-frame>
  `,
  styles: 'app-picker-row { --from: var(--vt-edge); }',
})
export class GroupSettingAbstinencePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly data = input.required<GroupMember>();

  protected readonly durations = banDurations;
  /**
   * Holds one of the objects of banDurations itself, so the rows can compare by identity. Until a
   * row is tapped it is undefined, for which banTimes gives an empty end.
   */
  protected readonly chosen = signal<BanDuration | undefined>(undefined);
  protected readonly sending = new DialogSending();

  protected async determine(): Promise<void> {
    const { group_id, uid: ban_uid } = this.data();
    // Worked out at the confirming tap and not when the row was chosen, so time spent in the
    // picker does not shorten the ban.
    const ban = { group_id, ban_uid, ...banTimes(this.chosen()) };
    const answer = await this.sending.ask(this.http.post('?route=community/group_bansend/ban_send', ban));
    if (answer?.errcode === '0') {
      await this.common.closeModal({ data: { ...this.data(), ban_end: secondsOf(ban.etime) } });
    } else if (answer?.errcode === noLongerApplies) await this.leave();
  }

  /** This picker lies on the member's sheet, and that on the page. */
  private async leave(): Promise<void> {
    // Each closing is awaited before the next step: the first call takes away the picker, the
    // second the sheet beneath, and only then does the page go back.
    await this.common.closeModal();
    await this.common.closeModal();
    this.common.gotoBack();
  }
}
