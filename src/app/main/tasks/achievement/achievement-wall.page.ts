import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { WallTitle } from '../../../../../contract/achievement/user_title';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Sending } from '../../../service/sending';
import { UcenterService } from '../../../service/ucenter.service';
import { whenUserChanges } from '../../../service/user-changes';
import { complete, type Gesture } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';

const mostShown = 3;

/** All titles: earned ones in colour. On one's own wall one chooses which stand beside the name. */
@Component({
  selector: 'app-achievement-wall',
  imports: [
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    MzqheadPipe,
    PageBarComponent,
    PullComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './achievement-wall.page.html',
  styleUrl: './achievement-wall.page.css',
})
export class AchievementWallPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenter = inject(UcenterService);
  private readonly userinfo = stored('userinfo');
  private readonly other_uid = inject(ActivatedRoute).snapshot.queryParamMap.get('other_uid') ?? '';

  protected readonly isOwn = computed(() => !this.other_uid || this.other_uid === this.userinfo()?.uid);
  private readonly other = new SingleRecord(() =>
    this.http.post('?route=common/general/userinfo', { uid: this.other_uid }),
  );
  protected readonly targetUser = computed(() => (this.isOwn() ? this.userinfo() : this.other.record()));
  protected readonly wall = new SingleRecord(() =>
    this.http.post('?route=achievement/user_title/wall', { uid: this.other_uid || (this.userinfo()?.uid ?? '0') }),
  );
  private readonly all = computed(() => this.wall.record()?.flatMap(({ items }) => items) ?? []);
  protected readonly got = computed(() => this.all().filter(({ got }) => got === '1').length);
  protected readonly myAchievement = computed(() => this.all().filter(({ shown }) => shown === '1'));

  protected readonly editFlag = signal(false);
  private chooser: string | undefined;
  /** Chosen in this edit, in the order in which they will stand. */
  protected readonly chosen = signal<readonly string[]>([]);
  /** Beside the name, as he has filled them so far. */
  protected readonly places = computed(() =>
    Array.from({ length: mostShown }, (_, place) => this.all().find(({ id }) => id === this.chosen()[place])),
  );
  protected readonly sending = new Sending();

  constructor() {
    this.load();
    whenUserChanges(() => {
      // Whoever signs in again goes on with his choice.
      const uid = this.userinfo()?.uid;
      if (uid && uid !== this.chooser) this.editFlag.set(false);
      this.load();
    });
  }

  protected load(gesture?: Gesture): void {
    complete(gesture);
    if (!this.isOwn()) this.other.load();
    this.wall.load();
  }

  /** Begins the choice, and ends it by storing it. */
  protected toggleEdit(): void {
    if (!this.http.getToken()) return this.common.openLoginPage();
    if (!this.editFlag()) {
      this.chooser = this.userinfo()?.uid;
      this.chosen.set(this.myAchievement().map(({ id }) => id));
      return this.editFlag.set(true);
    }
    const title_ids = this.chosen().map(Number);
    this.sending.run(this.http.post('?route=achievement/user_title/select_to_show', { title_ids }), () => {
      this.editFlag.set(false);
      this.load();
      this.ucenter.updateUserinfo();
    });
  }

  protected tap(title: WallTitle): void {
    if (!this.editFlag()) this.goDetail(title);
    else if (title.got === '1') this.addAchievement(title);
  }

  protected isChosen({ id, shown }: WallTitle): boolean {
    return this.editFlag() ? this.chosen().includes(id) : shown === '1';
  }

  private addAchievement({ id }: WallTitle): void {
    const others = this.chosen().filter((one) => one !== id);
    if (others.length < this.chosen().length) this.chosen.set(others);
    else if (others.length < mostShown) this.chosen.set([...others, id]);
    else this.common.openWarningToast(this.text('achievement.text.atMost'));
  }

  private goDetail({ name, how, got, progress }: WallTitle): void {
    const state = got === '1' ? this.text('achievement.text.earned') : progress;
    this.common.openNotice(`${name}\n${how}${state ? `\n${state}` : ''}`, this.text('common.button.defind'));
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
