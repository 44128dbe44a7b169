import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupMember } from '../../../../contract/wchat/groups';
import { matchesName } from '../../components/chat/matches-name';
import { type ListFace, ListStateComponent } from '../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { SearchBoxComponent } from '../../components/search-box/search-box.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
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
        <app-search-box class="grow" [placeholder]="'chat.text.search' | translate" (changed)="typed.set($event)" />
      </div>
      @for (member of shown(); track member.uid) {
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
        <app-list-state [state]="state()" (retry)="load()" />
      }
    </app-picker-frame>
  `,
  styles: '.own { color: var(--vt-font-color-050); }',
})
export class ChatMentionPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly groupId = input.required<string>();
  /** Administrators can mention everybody at once. */
  readonly hasAll = input(false);

  protected readonly uid = storage.read('userinfo')?.uid;
  private readonly members = signal<readonly ChatGroupMember[]>([]);
  private readonly face = signal<ListFace>('loading');
  protected readonly typed = signal('');
  protected readonly shown = computed(() => {
    const matches = matchesName(this.typed());
    return this.members().filter(({ nickname }) => matches(nickname));
  });
  protected readonly state = computed(() => (this.members().length ? 'empty' : this.face()));
  protected readonly chosen = signal<ReadonlySet<ChatGroupMember>>(new Set());

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.face.set('loading');
    this.http.post('?route=wchat/wgroup/get_all_u', { wgroup_id: this.groupId() }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode !== '0' || !data) return this.face.set('failed');
        this.members.set(this.hasAll() ? [this.everybody(), ...data] : data);
      },
      error: () => this.face.set('failed'),
    });
  }

  protected toggle(member: ChatGroupMember): void {
    this.chosen.update((chosen) => {
      const next = new Set(chosen);
      if (!next.delete(member)) next.add(member);
      return next;
    });
  }

  protected confirm(): void {
    void this.common.closeModal(this.members().filter((member) => this.chosen().has(member)));
  }

  private everybody(): ChatGroupMember {
    const nickname = this.common.getLangByPath('chat.text.allUser');
    return { uid: 'all', nickname, uname: '', mzqheadimg: '', avatar_frame: '', is_creator: '0' };
  }
}
