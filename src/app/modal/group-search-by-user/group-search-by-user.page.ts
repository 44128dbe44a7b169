/*
 * Lists the members of a chat group under a search box and closes with the one tapped.
 * SearchedMembers holds the state: the box writes each text into its typed signal, and the
 * template draws what its shown signal gives. When that is empty, the state of the search list
 * takes the place of the rows.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupMember } from '../../../../contract/wchat/wgroup';
import { SearchedMembers } from '../../components/chat/group-members';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { SearchBoxComponent } from '../../components/search-box/search-box.component';
import { CommonService } from '../../service/common.service';

/** One member of a chat group. A tap closes it with him. */
@Component({
  selector: 'app-group-search-by-user',
  imports: [ListStateComponent, PickerFrameComponent, SearchBoxComponent, TranslatePipe, UserAvatarComponent],
  template: `
    <app-picker-frame [hasConfirm]="false" [title]="'chat.text.groupMember' | translate">
      <div head class="find-bar">
        <app-search-box
          [pause]="0"
          [placeholder]="'chat.text.search' | translate"
          (changed)="members.typed.set($event)"
        />
      </div>
      @for (member of members.shown(); track member.uid) {
        <button type="button" class="cell person" (click)="choose(member)">
          <app-user-avatar [avatar]="member.mzqheadimg" />
          <span class="grow cut">{{ member.nickname }}</span>
        </button>
      } @empty {
        <app-list-state [list]="members.found" [msg]="'common.tips.nodata' | translate" />
      }
    </app-picker-frame>
  `,
  styles: '.cell { padding-inline: var(--vt-edge); }',
})
export class GroupSearchByUserPage implements OnInit {
  private readonly common = inject(CommonService);
  readonly groupId = input.required<string>();
  /**
   * Gets the input signal itself and not its value. A required input has no value yet while fields
   * are being initialised, and reading it here would throw.
   */
  protected readonly members = new SearchedMembers(this.groupId);

  ngOnInit(): void {
    // Started here because the inputs are set by now, so the group's id can be read.
    this.members.list.start();
  }

  /**
   * The member is the closing data itself, not wrapped in an object as `{ data }`.
   */
  protected choose(member: ChatGroupMember): void {
    void this.common.closeModal(member);
  }
}
