import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserInfo } from '../../../../../contract/members/userinfo';
import { CommonService, type GotoDetailConfig, type QueryParams } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { SignInService } from '../../../service/sign-in.service';
import { Unread } from '../../../service/unread';
import { isMultiple } from '../../../utils/utils';
import { IconDirective } from '../icon/icon.directive';
import type { IconName } from '../icon/icons';
import { UserAvatarComponent } from '../user-avatar/user-avatar.component';

interface Entry {
  icon: IconName;
  label: string;
  open: () => void;
  count?: () => number;
}

/** The side menu: the user, the daily sign-in, and the ways to the areas that have no tab. */
@Component({
  selector: 'app-side-menu',
  imports: [IconDirective, IonContent, TranslatePipe, UserAvatarComponent],
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.css',
})
export class SideMenuComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly unread = inject(Unread);
  protected readonly signIn = inject(SignInService);

  readonly userinfo = input.required<Partial<UserInfo>>();
  readonly totalmessage = input(0);
  /** While the menu moves its entries take no taps. */
  readonly debounce = input(false);

  private readonly isInstitution = computed(() => ['30', '31'].includes(this.userinfo().gid ?? ''));

  protected readonly figures = computed(() => {
    const user = this.userinfo();
    const favourites = Number(user.collect_article ?? 0) + Number(user.collect_edu_course ?? 0);
    return [
      { label: 'ucenter.label.posts', value: user.article ?? '0' },
      { label: 'ucenter.text.attention', value: user.attention ?? '0' },
      { label: 'ucenter.label.collect', value: String(favourites) },
    ];
  });

  protected readonly groups = computed((): Entry[][] => [
    [
      this.entry('doc', 'ucenter.my-draft.title', 'tabs/ucenter/my-draft', { needlogin: true }),
      this.entry('people', 'ucenter.title.communitySetting', 'community-setting', {
        needlogin: true,
        fullscreen: true,
      }),
      {
        icon: 'talk',
        label: 'ucenter.label.contacts',
        open: () => this.gotoContacts(),
        count: this.unread.friendRequests,
      },
    ],
    this.userinfo().uid && !this.isInstitution()
      ? [
          { icon: 'card', label: 'creator.realNameAuth', open: () => this.gotoRealname() },
          { icon: 'shield', label: 'creator.qualifyAuth', open: () => this.gotoQualifications() },
          { icon: 'pen', label: 'creator.creatorAuth', open: () => this.gotoCreatorAuth() },
        ]
      : [],
    [
      { icon: 'phones', label: 'news.title.daily-report', open: () => this.gotoDailyReport() },
      this.entry('flag', 'news.title.specialTopics', 'special-topic', {}),
      { icon: 'learn', label: 'education.title.education', open: () => this.gotoEducation() },
      { icon: 'gift', label: 'shop.title.shoppingMall', open: () => this.gotoShop() },
    ],
    [
      { icon: 'help', label: 'tabs.text.cs', open: () => this.gotoInstitution() },
      { icon: 'sliders', label: 'ucenter.text.setting', open: () => this.gotoSetting() },
    ],
  ]);

  constructor() {
    this.common.prepare('shop/index');
  }

  protected gotoUserhome(): void {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    const { uid, institution } = this.userinfo();
    const config = { needlogin: false, fullscreen: true };
    if (!uid) this.common.closeSideMenu();
    else if (this.isInstitution() && institution?.id) {
      this.common.gotoDetail('tabs/ucenter/institution-home', { iid: institution.id, uid }, config);
    } else this.common.gotoDetail(`tabs/ucenter/user-home/${uid}`, null, config);
  }

  protected gotoMessages(): void {
    this.common.gotoDetail('ucenter/message', { needback: '1' }, { needlogin: true, fullscreen: true });
  }

  private gotoContacts(): void {
    this.common.gotoDetail('chat/contacts', { isNewWebView: true }, { needlogin: true, fullscreen: true });
  }

  private gotoRealname(): void {
    this.openNamed('authen/real-name', 'creator.realNameAuth', { needlogin: true });
  }

  private gotoQualifications(): void {
    this.openNamed('authen/user-qualification', 'creator.qualifyAuth', { needlogin: true });
  }

  private gotoCreatorAuth(): void {
    this.openNamed('authen/creator-auth', 'creator.creatorAuth', { needlogin: true });
  }

  private gotoDailyReport(): void {
    this.openNamed('daily-report', 'news.title.daily-report', {}, { currentId: '', playerType: '' });
  }

  /** A host application would close the client instead of showing its tab. */
  private gotoEducation(): void {
    if (isMultiple()) this.openNamed('tabs/education', 'education.title.education');
    else this.common.gotoBack('/tabs/education', { animationDirection: 'forward' });
  }

  private gotoShop(): void {
    this.common.gotoDetail('shop/index', null, { needlogin: true, fullscreen: true });
  }

  /** Each institution answers its own customers. */
  private gotoInstitution(): void {
    this.openNamed('tabs/ucenter/institutional', 'common.pageTitle.cs');
  }

  private gotoSetting(): void {
    this.common.gotoDetail('tabs/ucenter/settings', null, { fullscreen: true });
  }

  private entry(icon: IconName, label: string, path: string, config: GotoDetailConfig): Entry {
    return { icon, label, open: () => this.openNamed(path, label, config) };
  }

  /** A host application writes the name beside its own way back, unless the page fills the screen and has one itself. */
  private openNamed(
    path: string,
    label: string,
    config: GotoDetailConfig = {},
    query: QueryParams | null = null,
  ): void {
    this.common.gotoDetail(path, query, { ...config, name: this.common.getLangByPath(label) });
  }
}
