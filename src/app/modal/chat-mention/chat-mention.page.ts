import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupMember } from '../../../../contract/wchat/wgroup';
import { SearchedMembers } from '../../components/chat/group-members';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { SearchBoxComponent } from '../../components/search-box/search-box.component';
import { CommonService } from '../../service/common.service';
import { storage } from '../../utils/storage';

/** The members of a chat group, to mention some of them. Closes with those that were chosen. */
@Component({
  selector: 'app-chat-mention',
  imports: [
    ListStateComponent,
    PickerFrameComponent,
    PickerRowComponent,
    SearchBoxComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  template: `
    <app-picker-frame [title]="'chat.text.mention' | translate" [isDisabled]="!chosen().size" (confirmed)="confirm()">
      <div head class="find-bar">
        <app-search-box
          [pause]="0"
          [placeholder]="'chat.text.search' | translate"
          (changed)="members.typed.set($event)"
        />
      </div>
      @for (member of rows(); track member.uid) {
        <app-picker-row [isChosen]="chosen().has(member)" (chosen)="toggle(member)">
          <app-user-avatar
            [avatar]="member.mzqheadimg"
            [avatarFrame]="member.avatar_frame"
            [width]="46"
            [height]="46"
          />
          <span class="grow cut" [class.own]="member.uid === uid">{{ member.nickname }}</span>
        </app-picker-row>
      } @empty {
        <app-list-state [list]="members.found" [msg]="'common.tips.nodata' | translate" />
      }
    </app-picker-frame>
  `,
  styles: '.own { color: var(--vt-font-color-050); }',
})
export class ChatMentionPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly everybody: ChatGroupMember = {
    uid: 'all',
    nickname: this.common.getLangByPath('chat.text.allUser'),
    uname: '',
    mzqheadimg: '',
    avatar_frame: '',
    is_creator: '0',
  };
  readonly groupId = input.required<string>();
  /** Administrators can mention everybody at once. Whether the reader is one may only just be on its way. */
  readonly hasAll = input((): boolean => false);

  protected readonly uid = storage.read('userinfo')?.uid;
  protected readonly members = new SearchedMembers(this.groupId);
  /** Everybody at once stands before the others. */
  protected readonly rows = computed(() => {
    const shown = this.members.shown();
    return this.hasAll()() && !this.members.typed() && shown.length ? [this.everybody, ...shown] : shown;
  });
  protected readonly chosen = signal<ReadonlySet<ChatGroupMember>>(new Set());

  ngOnInit(): void {
    this.members.list.start();
  }

  protected toggle(member: ChatGroupMember): void {
    this.chosen.update((chosen) => {
      const next = new Set(chosen);
      if (!next.delete(member)) next.add(member);
      return next;
    });
  }

  protected confirm(): void {
    void this.common.closeModal([...this.chosen()]);
  }
}
