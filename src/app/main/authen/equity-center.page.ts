import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CertificationStatus } from '../../../../contract/members/creator_auth';
import type { CreatorLevel } from '../../../../contract/members/my_publish';
import type { UserInfo } from '../../../../contract/members/userinfo';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../components/common/sign-in-first/sign-in-first.component';
import { nextLevelHint } from '../../components/creator/next-level';
import { openShare, type PrivilegeItem, privilegesOf } from '../../components/creator/privileges';
import { PullComponent } from '../../components/long-list/pull.component';
import { Certification } from '../../service/certification';
import { CommonService } from '../../service/common.service';
import { HttpService, ofThisSession } from '../../service/http.service';
import { UcenterService } from '../../service/ucenter.service';
import { whenUserChanges } from '../../service/user-changes';
import { whenOnline } from '../../utils/coming-back';
import { isInstitutionLogin } from '../../utils/institution-login';
import { type Gesture, renewAfterPull } from '../../utils/paged-list';
import { shownLanguage } from '../../utils/shown-language';
import { stored } from '../../utils/stored';

const tipStays = 3000;

/** The creator's level, what the next one wants, and what each level opens. */
@Component({
  selector: 'app-equity-center',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  templateUrl: './equity-center.page.html',
  styleUrl: './equity-center.page.css',
})
export class EquityCenterPage {
  private readonly certification = inject(Certification);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);

  readonly isHideHead = input<unknown>();
  protected readonly token = stored('token');
  protected readonly userInfo = signal<UserInfo | undefined>(undefined);
  protected readonly userLevel = signal<CreatorLevel | null>(null);
  protected readonly isFailed = signal(false);

  protected readonly IsInstitution = computed(() => isInstitutionLogin(this.userInfo()?.gid));
  protected readonly rList = computed(() => privilegesOf(this.userInfo()));
  protected readonly hasOpenCount = computed(() => this.rList().filter(({ hasOpen }) => hasOpen).length);
  protected readonly percentage = computed(() => openShare(this.rList()));
  protected readonly share = computed(() =>
    this.IsInstitution() ? this.percentage() * 100 : Number(this.userLevel()?.level ?? 0) * 10,
  );
  protected readonly nextLevel = computed(() => {
    shownLanguage();
    const level = this.userLevel();
    return level ? nextLevelHint(level, (key) => this.common.getLangByPath(key)) : '';
  });
  private readonly status = signal<CertificationStatus | undefined>(undefined);
  /** What opens a privilege that is still closed. */
  protected readonly wayToOpen = computed(() => {
    if (this.IsInstitution()) return 'authen.label.notForInstitutions';
    return this.status()?.creator_status === '1' ? 'authen.label.noOpenRules' : 'authen.label.creatorFirst';
  });
  /** The privilege whose tip is shown. */
  protected readonly theItem = signal<PrivilegeItem | null>(null);
  private tipTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    void this.load();
    whenUserChanges(() => {
      this.userInfo.set(undefined);
      this.userLevel.set(null);
      void this.load();
    });
    whenOnline(() => this.isFailed() && void this.load());
    inject(DestroyRef).onDestroy(() => clearTimeout(this.tipTimer));
  }

  protected async load(): Promise<void> {
    if (!this.token()) return;
    this.isFailed.set(false);
    const user = await this.ucenterService.fetchUserdata().catch(() => undefined);
    if (!user) {
      this.isFailed.set(true);
      return;
    }
    this.userInfo.set(user);
    this.myCreativeLevel();
    this.status.set(await this.certification.ask());
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => this.load());
  }

  protected handlerClick(item: PrivilegeItem): void {
    clearTimeout(this.tipTimer);
    this.theItem.set(item);
    this.tipTimer = setTimeout(() => this.theItem.set(null), tipStays);
  }

  private myCreativeLevel(): void {
    const request = this.http.post('?route=members/my_publish/my_creative_level', null);
    request.pipe(ofThisSession()).subscribe({
      next: ({ errcode, data }) => errcode === '0' && data && this.userLevel.set(data),
      error: () => undefined,
    });
  }
}
