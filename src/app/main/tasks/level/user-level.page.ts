import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserExperience } from '../../../../../contract/common/general';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { MomentFormatPipe } from '../../../pipes/moment-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenRewarded } from '../../../service/new-notices';
import { whenBackWithChanges } from '../../../service/purse-changes';
import { whenOwnerLeaves } from '../../../service/user-changes';
import { grouped } from '../../../utils/grouped';
import { complete, type Gesture } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { GainRowComponent } from '../gains/gain-row.component';
import { UseExperienceComponent } from './use-experience.component';

/** From this level on a photo can be changed as often as one likes. */
const freePhotos = 4;

/** The experience level of its reader, or of `other_uid`, with what it allows. */
@Component({
  selector: 'app-user-level',
  imports: [
    GainRowComponent,
    IconDirective,
    IonContent,
    IonHeader,
    LevelBadgeComponent,
    ListStateComponent,
    MomentFormatPipe,
    PageBarComponent,
    PullComponent,
    TranslatePipe,
    UseExperienceComponent,
    UserAvatarComponent,
  ],
  templateUrl: './user-level.page.html',
  styleUrl: './user-level.page.css',
})
export class UserLevelPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly userinfo = stored('userinfo');
  protected readonly token = stored('token');
  protected readonly other_uid = inject(ActivatedRoute).snapshot.queryParamMap.get('other_uid') ?? '';

  protected readonly level = new SingleRecord(() =>
    this.http.post('?route=common/general/get_my_experience', { page: 1, pageSize: 5, uid: this.uid(), prize_id: 1 }),
  );
  private readonly other = new SingleRecord(() =>
    this.http.post('?route=common/general/userinfo', { uid: this.uid() }),
  );
  protected readonly user = computed(() => (this.other_uid ? this.other.record() : this.userinfo()));
  protected readonly history = new SingleRecord(() =>
    this.http.post('?route=achievement/user_prize/my_experience_history', { page: 1, pageSize: 5 }),
  );
  protected readonly grade = Array.from({ length: 10 }, (_, place) => place + 1);
  protected readonly showPopoverUseExp = signal(false);
  protected readonly hasFreePhotos = computed(() => (this.level.record()?.current_level ?? 0) >= freePhotos);

  constructor() {
    this.load();
    if (this.other_uid) return;
    for (const own of [this.level, this.history]) own.isForOwner = true;
    whenOwnerLeaves(() => {
      this.level.forget();
      this.history.forget();
      this.load();
    });
    whenBackWithChanges(() => this.load());
    whenRewarded(() => this.load());
  }

  protected load(gesture?: Gesture): void {
    complete(gesture);
    if (this.other_uid) this.other.load();
    else if (this.token()) this.history.load();
    else return;
    this.level.load();
  }

  /** As far as the badge of the present level, each of which has a tenth of the ladder. */
  protected doneOf({ current_level, next_exp }: UserExperience): string {
    return next_exp ? `${(current_level - 0.5) * 10}%` : '100%';
  }

  /** As one text, or blanks would stand before the commas. */
  protected standing({ my_exp, next_level, next_exp }: UserExperience): string {
    const text = (key: string) => this.common.getLangByPath(key);
    const own = `${text('task.text.currentExperienceValue')}${text('common.label.colon')}${grouped(my_exp)}`;
    if (!next_exp) return own;
    const way = `${text('task.text.distance')}Lv.${next_level}${text('task.text.need')}`;
    return `${own},\u00a0 ${way}${grouped(next_exp)}${text('task.text.experience')}`;
  }

  protected hidePopoverUseExp(): void {
    this.showPopoverUseExp.set(false);
    // Whoever finds no card here may have used it on another phone.
    this.level.load();
  }

  protected useExpNext(): void {
    this.common.openSuccessToast(this.common.getLangByPath('task.label.boosted'));
    this.level.load();
  }

  protected gotoCmsDetailByCode(code: string): void {
    const name = this.common.getLangByPath('cms.title.details');
    this.common.gotoDetail(`tabs/cms/detail-by-code/${code}`, null, { name });
  }

  protected gotoExperienceDetails(): void {
    const name = this.common.getLangByPath('task.subtitle.experienceDetails');
    this.common.gotoDetail('experience-details', null, { needlogin: true, name });
  }

  protected gotoEdit(): void {
    this.common.gotoDetail('tabs/ucenter/edit-userinfo', null, { needlogin: true });
  }

  private uid(): string {
    return this.other_uid || (this.userinfo()?.uid ?? '0');
  }
}
