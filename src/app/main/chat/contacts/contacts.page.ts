import { Component, computed, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { ChatFriend, FriendExtras } from '../../../../../contract/wchat/friend';
import { matchesName } from '../../../components/chat/matches-name';
import { opensChat } from '../../../components/chat/open-chat';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { loadAhead } from '../../../utils/load-ahead';
import { type Gesture, PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { letters, parseData } from './contact-index';
import { LettersComponent } from './letters.component';
import { followContacts } from './follow-contacts';

const none: FriendExtras = { friend_apply: 0, group_chats: 0 };

/** The reader's friends by the first letter of their names, and the ways to new ones and to his groups. */
@Component({
  selector: 'app-contacts',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    LettersComponent,
    ListStateComponent,
    NoDataComponent,
    PageBarComponent,
    PullComponent,
    SearchBoxComponent,
    SignInFirstComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './contacts.page.html',
  styleUrl: './contacts.page.css',
})
export class ContactsPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly openChat = opensChat();
  private readonly content = viewChild(IonContent);
  readonly isNewWebView = input('');

  protected readonly token = stored('token');
  protected readonly extras = signal(none);
  private isPulled = false;
  /** All in one answer. */
  protected readonly friends = new PagedList<ChatFriend>({
    idOf: ({ friend_uid }) => friend_uid,
    load: () =>
      this.http
        .post('?route=wchat/friend/get_my_friends', this.isPulled ? { update_data: 1 } : {})
        .pipe(tap(({ errcode, extras }) => errcode === '0' && this.extras.set(extras ?? none))),
  });
  protected readonly totalList = this.friends.items;
  protected readonly searchInput = signal('');
  protected readonly searched = computed(() => !!this.searchInput());
  private readonly contactList = computed(() => parseData(this.totalList()));
  private readonly searchedContactList = computed(() => {
    const matches = matchesName(this.searchInput());
    return parseData(this.totalList().filter(({ remark_name }) => matches(remark_name)));
  });
  /** The groups that have somebody. */
  protected readonly groups = computed(() => {
    const { top, list } = this.searched() ? this.searchedContactList() : this.contactList();
    const groups = [{ name: 'top', friends: top }, ...letters.map((name) => ({ name, friends: list[name] ?? [] }))];
    return groups.filter(({ friends }) => friends.length);
  });
  protected readonly names = computed(() => this.groups().map(({ name }) => name));

  constructor() {
    followContacts({ own: [this.friends], clear: () => this.extras.set(none) });
    loadAhead(
      () => import('../room/chat-room.page'),
      () => import('../../../service/chat/threads'),
      () => import('./new-friends.page'),
      () => import('../groups/chat-groups.page'),
    );
  }

  protected doRefresh(gesture: Gesture): void {
    this.isPulled = true;
    this.friends.refresh(gesture);
    this.isPulled = false;
  }

  protected chat({ friend_uid }: ChatFriend): void {
    this.openChat({ friend_uid });
  }

  protected open(page: 'new' | 'groups' | 'add'): void {
    this.common.gotoDetail(`chat/contacts/${page}`, null, { inside: true });
  }

  protected goBack(): void {
    this.common.gotoBack(undefined, { inside: !this.isNewWebView() });
  }

  /** At once, so that the finger can slide on. */
  protected async scrollTo(name: string): Promise<void> {
    const scroller = await this.content()?.getScrollElement();
    const group = this.element.querySelector(`section[data-name="${name}"]`);
    if (scroller && group)
      scroller.scrollTop += group.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
  }
}
