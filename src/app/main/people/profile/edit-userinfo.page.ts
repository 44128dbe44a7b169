import { Component, computed, inject, input, type Type } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { AreaCodeRecord } from '../../../../../contract/common/general';
import type { UserInfo } from '../../../../../contract/members/userinfo';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { AreaCodes } from '../../../components/fields/area-codes';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { ownProfile } from '../../../service/own-record';
import { ToolkitOverlays } from '../../../service/platform/toolkit';
import { whenUserChanges } from '../../../service/user-changes';
import { APP_MODE } from '../../../utils/constants';
import { loadAhead } from '../../../utils/load-ahead';
import { hasRelatedPosts, switchRelatedPosts } from '../../../utils/related-posts';
import { storage } from '../../../utils/storage';
import { stored } from '../../../utils/stored';
import { dialogs } from './dialogs';
import { ProfileRowComponent } from './profile-row.component';

const dialogId = 'profile';

/** What others see of the user. Each row changes in a dialog of its own, which saves by itself. */
@Component({
  selector: 'app-edit-userinfo',
  imports: [
    ChoiceRowComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    MzqheadPipe,
    PageBarComponent,
    ProfileRowComponent,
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
  /** A card that pays for another name or photo. */
  readonly cardId = input<string>();
  /** Of that card: the dialog that it is for opens by itself. */
  readonly code = input<string>();

  protected readonly showDelete = APP_MODE === 'APP' && this.common.judgeDeviceType().isIOS;
  protected readonly userinfo = stored('userinfo');
  protected readonly profile = ownProfile();
  private uid = this.http.getUserinfo()?.uid;
  protected readonly currentCountry = computed(() =>
    this.areas.list().findLast(({ countriesCode }) => countriesCode === this.userinfo()?.country),
  );
  private isEntered = false;
  protected readonly relatedSearchStatus = hasRelatedPosts;
  protected readonly toggleRelatedSearch = switchRelatedPosts;

  constructor() {
    void this.areas.load();
    whenUserChanges(() => this.closeDialogOfOthers());
    const overlays = inject(ToolkitOverlays);
    loadAhead(() => overlays.modals(), ...Object.values(dialogs));
  }

  ionViewDidEnter(): void {
    const code = this.isEntered ? '' : this.code();
    this.isEntered = true;
    if (code === 'GMK') void this.openEditUsername();
    else if (code === 'TXK') void this.openEditAvatar();
  }

  protected openEditAvatar(): Promise<void> {
    return this.edit<string>(dialogs.avatar, 60, (mzqheadimg) => this.publish({ mzqheadimg }), {
      cardId: this.cardId(),
    });
  }

  /** "" is a value too: the frame was taken off. */
  protected openEditAvatarFrame(): Promise<void> {
    return this.edit<string>(dialogs.avatarFrame, 80, (avatar_frame) => this.publish({ avatar_frame }));
  }

  protected openEditUsername(): Promise<void> {
    type Names = Pick<UserInfo, 'first_name' | 'last_name' | 'sex'>;
    return this.edit<Names>(dialogs.username, 40, (names) => this.keep(names), { cardId: this.cardId() });
  }

  protected openEditNickname(): Promise<void> {
    return this.edit<string>(dialogs.nickname, 40, (nickname) => this.publish({ nickname, had_nick: '1' }));
  }

  protected openEditCountry(): Promise<void> {
    const keep = ({ countriesCode }: AreaCodeRecord) => this.keep({ country: countriesCode });
    return this.edit(dialogs.country, 80, keep, { countryList: this.areas.list() });
  }

  protected openEditBackground(): Promise<void> {
    return this.edit<string>(dialogs.background, 40, (bg_image) => this.keep({ bg_image }));
  }

  protected openEditMood(): Promise<void> {
    return this.edit<string>(dialogs.mood, 40, (mood) => this.keep({ mood }));
  }

  protected delAccount(): void {
    if (this.http.getToken()) this.common.gotoDetail('ucenter/delete-account');
    else this.common.openLoginPage();
  }

  /** Whose login expires in a dialog goes on with it. What he has typed there is for nobody else. */
  private closeDialogOfOthers(): void {
    const uid = this.http.getUserinfo()?.uid;
    if (uid !== this.uid) this.common.closeModal(undefined, undefined, dialogId).catch(() => undefined);
    this.uid = uid;
  }

  private async edit<Value>(
    load: () => Promise<Type<unknown>>,
    height: 40 | 60 | 80,
    saved: (value: Value) => void,
    componentProps = {},
  ): Promise<void> {
    const cssClass = `modal-${height} no-safe-area-top`;
    const options = { component: await load(), componentProps, cssClass, id: dialogId };
    await this.common.openModal(options, ({ data }: DialogAnswer<Value>) => {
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
