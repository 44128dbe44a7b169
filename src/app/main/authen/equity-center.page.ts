import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { nextLevelHint } from '../../components/creator/next-level';
import { openShare, type PrivilegeItem, privilegesOf } from '../../components/creator/privileges';
import { PullComponent } from '../../components/long-list/pull.component';
import { shownCertification } from '../../service/certification';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { ownProfile, ownRecord } from '../../service/own-record';
import { isInstitutionLogin } from '../../utils/institution-login';
import { type Gesture, renewAfterPull } from '../../utils/paged-list';
import { shownLanguage } from '../../utils/shown-language';

const tipStays = 3000;

/** The creator's level, what the next one wants, and what each level opens. */
@Component({
  selector: 'app-equity-center',
  imports: [IconDirective, IonContent, IonHeader, ListStateComponent, PageBarComponent, PullComponent, TranslatePipe],
  templateUrl: './equity-center.page.html',
  styleUrl: './equity-center.page.css',
})
export class EquityCenterPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly isHideHead = input<unknown>();
  protected readonly profile = ownProfile();
  protected readonly userInfo = this.profile.record;
  private readonly creatorLevel = ownRecord(() => this.http.post('?route=members/my_publish/my_creative_level', null));
  protected readonly userLevel = this.creatorLevel.record;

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
  private readonly certified = shownCertification();
  /** What opens a privilege that is still closed. */
  protected readonly wayToOpen = computed(() => {
    if (this.IsInstitution()) return 'authen.label.notForInstitutions';
    return this.certified.record()?.creator_status === '1' ? 'authen.label.noOpenRules' : 'authen.label.creatorFirst';
  });
  /** The privilege whose tip is shown. */
  protected readonly theItem = signal<PrivilegeItem | null>(null);
  private tipTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    this.certified.load();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.tipTimer));
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => [this.profile, this.creatorLevel, this.certified].forEach((record) => record.load()));
  }

  protected handlerClick(item: PrivilegeItem): void {
    clearTimeout(this.tipTimer);
    this.theItem.set(item);
    this.tipTimer = setTimeout(() => this.theItem.set(null), tipStays);
  }
}
