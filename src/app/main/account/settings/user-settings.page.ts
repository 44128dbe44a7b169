import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { languageNames } from '../../../components/common/language-list/language-list.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { SessionService } from '../../../service/session.service';
import { ThemeSwitch } from '../../../service/theme-switch';
import { APP_VERSION } from '../../../utils/constants';
import { storedLanguage } from '../../../utils/language';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import type { Language } from '../../../utils/records';
import { hasRelatedPosts, switchRelatedPosts } from '../../../utils/related-posts';
import { stored } from '../../../utils/stored';

/** The device's own preferences, and the way out of the account. */
@Component({
  selector: 'app-user-settings',
  imports: [
    ChoiceRowComponent,
    IconDirective,
    IonContent,
    IonHeader,
    PageBarComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './user-settings.page.html',
  styleUrl: './user-settings.page.css',
})
export class UserSettingsPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();
  private readonly session = inject(SessionService);
  private readonly translate = inject(TranslateService);

  protected readonly version = APP_VERSION;
  protected readonly theme = inject(ThemeSwitch);
  private readonly lang = signal(storedLanguage());
  protected readonly relatedSearchStatus = hasRelatedPosts;
  protected readonly toggleRelatedSearch = switchRelatedPosts;
  protected readonly userinfo = stored('userinfo');
  private readonly token = stored('token');
  protected readonly isSignedIn = computed(() => !!this.token());
  protected readonly language = computed(() => languageNames[this.lang()]);

  constructor() {
    this.theme.keep();
    this.common.prepare('tabs/ucenter/edit-userinfo');
    loadAhead(
      () => import('../security-center/security-center.page'),
      () => import('../feedback/feedback.page'),
    );
    // The login dialog above this page has a language menu too.
    this.listen(this.translate.onLangChange, () => this.lang.set(storedLanguage()));
  }

  protected async openModalLang(): Promise<void> {
    const { EditLangPage } = await import('../../../modal/edit-lang/edit-lang.page');
    const submit = (lang: Language) => this.lang.set(lang);
    await this.common.openModal({
      component: EditLangPage,
      componentProps: { defaultValue: this.lang(), submit },
      cssClass: 'modal-40 no-safe-area-top',
    });
  }

  protected async openFontSize(): Promise<void> {
    const { SetFontSizePage } = await import('../../../modal/set-font-size/set-font-size.page');
    const cssClass = 'modal-comments no-safe-area-top';
    await this.common.openModal({ component: SetFontSizePage, componentProps: {}, cssClass });
  }

  /** These pages leave their title to a host application. */
  protected open(path: string, title: string, needlogin = true): void {
    this.common.gotoDetail(path, null, { needlogin, name: this.common.getLangByPath(title) });
  }

  protected delAccount(): void {
    if (this.http.getToken()) this.common.gotoDetail('ucenter/delete-account');
    else this.common.openLoginPage();
  }

  protected logout(): void {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    this.common.openConfirm(this.common.getLangByPath('ucenter.tips.sureOutYourAccount'), () => {
      this.http.post('?route=members/login/logout', {}).subscribe({
        next: ({ errcode }) => errcode === '0' && this.session.signOut(),
        error: () => undefined,
      });
    });
  }
}
