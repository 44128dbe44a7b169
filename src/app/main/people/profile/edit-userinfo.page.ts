import { Component, computed, inject, input, signal, type Type } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { AreaCodeRecord } from '../../../../../contract/common/general';
import type { UserInfo } from '../../../../../contract/members/userinfo';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { type ListFace, ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { AreaCodes } from '../../../components/fields/area-codes';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { UcenterService } from '../../../service/ucenter.service';
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { APP_MODE } from '../../../utils/constants';
import { storage } from '../../../utils/storage';
import { stored } from '../../../utils/stored';
import { isMultiple } from '../../../utils/utils';
import { ProfileRowComponent } from './profile-row.component';

/** What others see of the user. Each row changes in a dialog of its own, which saves by itself. */
@Component({
  selector: 'app-edit-userinfo',
  imports: [
    ChoiceRowComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    ProfileRowComponent,
    SignInFirstComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './edit-userinfo.page.html',
  styleUrl: './edit-userinfo.page.css',
})
export class EditUserinfoPage {
  private readonly areas = inject(AreaCodes);
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  /** A card that pays for another name. */
  readonly cardId = input<string>();

  protected readonly isMultiple = isMultiple();
  protected readonly showDelete = APP_MODE === 'APP' && this.common.judgeDeviceType().isIOS;
  protected readonly token = stored('token');
  protected readonly userinfo = stored('userinfo');
  protected readonly state = signal<ListFace>('loading');
  protected readonly currentCountry = computed(() =>
    this.areas.list().findLast(({ countriesCode }) => countriesCode === this.userinfo()?.country),
  );
  private readonly userSettings = stored('setting');
  protected readonly relatedSearchStatus = computed(() => (this.userSettings().related_search ?? '0') === '0');

  constructor() {
    void this.getUserInfo();
    whenUserChanges(() => void this.getUserInfo());
    whenOnline(() => this.state() === 'failed' && void this.getUserInfo());
  }

  protected async getUserInfo(): Promise<void> {
    if (!this.http.getToken()) return;
    this.state.set('loading');
    try {
      await this.ucenterService.fetchUserdata();
      this.state.set('shown');
      await this.areas.load();
    } catch {
      this.state.set('failed');
    }
  }

  protected async openEditAvatar(): Promise<void> {
    const { EditAvatarPage } = await import('../../../modal/edit-avatar/edit-avatar.page');
    this.edit<string>(EditAvatarPage, 60, (mzqheadimg) => this.publish({ mzqheadimg }));
  }

  protected async openEditAvatarFrame(): Promise<void> {
    const { EditAvatarFramePage } = await import('../../../modal/edit-avatar-frame/edit-avatar-frame.page');
    this.edit<string>(EditAvatarFramePage, 80, (avatar_frame) => this.publish({ avatar_frame }));
  }

  protected async openEditUsername(): Promise<void> {
    const { EditUsernamePage } = await import('../../../modal/edit-username/edit-username.page');
    type Names = Pick<UserInfo, 'first_name' | 'last_name' | 'sex'>;
    this.edit<Names>(EditUsernamePage, 40, (names) => this.keep(names), { cardId: this.cardId() });
  }

  protected async openEditNickname(): Promise<void> {
    const { EditNicknamePage } = await import('../../../modal/edit-nickname/edit-nickname.page');
    this.edit<string>(EditNicknamePage, 40, (nickname) => this.publish({ nickname, had_nick: '1' }));
  }

  protected async openEditCountry(): Promise<void> {
    const { EditCountryPage } = await import('../../../modal/edit-country/edit-country.page');
    const keep = ({ countriesCode }: AreaCodeRecord) => this.keep({ country: countriesCode });
    this.edit(EditCountryPage, 80, keep, { countryList: this.areas.list() });
  }

  protected async openEditBackground(): Promise<void> {
    const { EditBackgroundPage } = await import('../../../modal/edit-background/edit-background.page');
    this.edit<string>(EditBackgroundPage, 40, (bg_image) => this.keep({ bg_image }));
  }

  protected async openEditMood(): Promise<void> {
    const { EditMoodPage } = await import('../../../modal/edit-mood/edit-mood.page');
    this.edit<string>(EditMoodPage, 40, (mood) => this.keep({ mood }));
  }

  protected toggleRelatedSearch(): void {
    storage.change('setting', { related_search: this.relatedSearchStatus() ? '1' : '0' });
  }

  protected delAccount(): void {
    if (this.http.getToken()) this.common.gotoDetail('ucenter/delete-account');
    else this.common.openLoginPage();
  }

  /** "" is a value too: the frame was taken off. */
  private edit<Value>(
    component: Type<unknown>,
    height: 40 | 60 | 80,
    saved: (value: Value) => void,
    componentProps = {},
  ): void {
    const cssClass = `modal-${height} no-safe-area-top`;
    void this.common.openModal<Value>({ component, componentProps, cssClass }, ({ data }) => {
      if (data !== undefined) saved(data);
    });
  }

  /** Only what was saved: everything else may have changed meanwhile. */
  private keep(members: Partial<UserInfo>): void {
    if (this.http.getUserinfo()) storage.change('userinfo', members);
  }

  /** What stands beside everything that the user writes is told to all who show it. */
  private publish(members: Partial<UserInfo>): void {
    this.keep(members);
    const data = this.http.getUserinfo();
    if (!data) return;
    this.eventService.setAuthorize({ code: '0', msg: 'success', type: 'login', data });
    this.eventService.setUserOperation({ code: 'tabs/ucenter' });
  }
}
