import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { ChatGroup, ChatGroupMember } from '../../../../../contract/wchat/wgroup';
import { groupMembers } from '../../../components/chat/group-members';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { FoldingComponent } from '../../../components/community/folding/folding.component';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { loadAhead } from '../../../utils/load-ahead';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { ChatSwitches, setsChat } from '../contacts/chat-switches';
import { ClearedChats } from '../contacts/cleared-chats';
import { followContacts } from '../contacts/follow-contacts';
import { EndingGroups } from './ending-groups';
import { MemberGridComponent } from './member-grid.component';

/** So many members the folded grid shows; the unfolded one has a page of its own beyond the second number. */
const folded = 6;
const mostUnfolded = 50;

/** A chat group: who is in it, what it is about, and how its member keeps, clears or leaves it. */
@Component({
  selector: 'app-groupdetail',
  imports: [
    ChoiceRowComponent,
    FoldingComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    MemberGridComponent,
    PageBarComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  templateUrl: './group-detail.page.html',
  styleUrl: './group-detail.page.css',
})
export class ChatGroupDetailPage {
  readonly wgroup_id = input.required<string>();
  /** Its conversation. */
  readonly chat_id = input('');

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly cleared = new ClearedChats();
  private readonly ending = inject(EndingGroups);
  private readonly setChat = setsChat();

  protected readonly token = stored('token');
  protected readonly modelData = new ChatSwitches<'chat_no_notify' | 'chat_top'>((name, value) =>
    this.setChat(this.chat_id() || this.wgroup_id(), name, value),
  );
  protected readonly group = new SingleRecord<ChatGroup>(() =>
    this.http
      .post('?route=wchat/wgroup/get_group', { wgroup_id: this.wgroup_id() })
      .pipe(
        tap(
          ({ data }) => data && this.modelData.take({ chat_no_notify: data.chat_no_notify, chat_top: data.chat_top }),
        ),
      ),
  );
  protected readonly groupDetail = this.group.record;
  protected readonly members = groupMembers(() => this.wgroup_id());
  protected readonly groupUserList = this.members.items;
  protected readonly expandUserlist = signal(false);
  protected readonly shownMembers = computed(() =>
    this.expandUserlist() ? this.groupUserList() : this.groupUserList().slice(0, folded),
  );
  protected readonly hasMore = computed(() => this.groupUserList().length > folded);

  constructor() {
    followContacts({ own: [this.group, this.members], group: this.wgroup_id });
    loadAhead(
      () => import('./group-all-user.page'),
      () => import('../search/search-chat.page'),
    );
  }

  protected goUserhome({ uid }: ChatGroupMember): void {
    this.common.gotoDetail(`tabs/ucenter/user-home/${uid}`, null, { needlogin: false, fullscreen: true });
  }

  protected toggleExpand(): void {
    if (this.groupUserList().length > mostUnfolded)
      this.common.gotoDetail('chat/group-all-user', { wgroup_id: this.wgroup_id() }, { inside: true });
    else this.expandUserlist.update((isExpanded) => !isExpanded);
  }

  protected async editName(groupName: string): Promise<void> {
    const { EditGroupNamePage } = await import('../../../modal/edit-group-name/edit-group-name.page');
    const componentProps = { groupId: this.wgroup_id(), groupName };
    const options = { component: EditGroupNamePage, componentProps, cssClass: 'modal-comments' };
    await this.common.openModal(options, ({ data }: DialogAnswer<string>) => {
      if (data !== undefined) this.change({ name: data });
    });
  }

  protected async goEditNotice(notice: string): Promise<void> {
    const { EditGroupNoticePage } = await import('../../../modal/edit-group-notice/edit-group-notice.page');
    const componentProps = { groupId: this.wgroup_id(), notice };
    await this.common.openModal(
      { component: EditGroupNoticePage, componentProps },
      ({ data }: DialogAnswer<string>) => {
        if (data !== undefined) this.change({ notice: data });
      },
    );
  }

  protected goSearch(): void {
    this.common.gotoDetail('chat/search-chat', { wgroup_id: this.wgroup_id() }, { inside: true });
  }

  protected deleteHistory(): void {
    const text = (key: string) => this.common.getLangByPath(key);
    const chats_id = this.chat_id() || this.wgroup_id();
    this.common.openDeleteConfirm(text('chat.text.hint'), text('chat.text.confirmDeleteHistory'), () =>
      this.http.post('?route=wchat/chats/delete_my_chat', { chats_id }).subscribe({
        next: ({ errcode, data }) => errcode === '0' && data && this.leave(),
        error: () => undefined,
      }),
    );
  }

  protected deleteGroup(): void {
    this.ending.dismiss(this.wgroup_id(), () => this.leave());
  }

  protected quitGroup(): void {
    this.ending.quit(this.wgroup_id(), () => this.leave());
  }

  private leave(): void {
    this.cleared.leave({ friend_uid: '', wgroup_id: this.wgroup_id(), institution_id: '' });
  }

  private change(members: Partial<ChatGroup>): void {
    this.groupDetail.update((group) => group && { ...group, ...members });
  }
}
