import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupMember } from '../../../../contract/wchat/groups';
import { matchesName } from '../../components/chat/matches-name';
import { type ListFace, ListStateComponent } from '../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { SearchBoxComponent } from '../../components/search-box/search-box.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';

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
          (changed)="searchInput.set($event)"
        />
      </div>
      @for (member of filterMsg(); track member.uid) {
        <button type="button" class="cell person" (click)="choose(member)">
          <app-user-avatar [avatar]="member.mzqheadimg" />
          <span class="grow cut">{{ member.nickname }}</span>
        </button>
      } @empty {
        <app-list-state [state]="state()" (retry)="load()" />
      }
    </app-picker-frame>
  `,
  styles: '.cell { padding-inline: var(--vt-edge); }',
})
export class GroupSearchByUserPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly groupId = input.required<string>();

  protected readonly searchInput = signal('');
  private readonly searchedContactList = signal<readonly ChatGroupMember[]>([]);
  private readonly face = signal<ListFace>('loading');
  protected readonly state = computed(() => (this.searchedContactList().length ? 'empty' : this.face()));
  protected readonly filterMsg = computed(() => {
    const matches = matchesName(this.searchInput());
    return this.searchedContactList().filter(({ nickname }) => matches(nickname));
  });

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.face.set('loading');
    this.http.post('?route=wchat/wgroup/get_all_u', { wgroup_id: this.groupId() }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) this.searchedContactList.set(data);
        else this.face.set('failed');
      },
      error: () => this.face.set('failed'),
    });
  }

  protected choose(member: ChatGroupMember): void {
    void this.common.closeModal(member);
  }
}
