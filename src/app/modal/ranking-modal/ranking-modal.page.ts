import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { LiveLeaderboardEntry } from '../../../../contract/live/gift';
import type { LiveRoom } from '../../../../contract/live/room';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { userCard } from '../../components/live/user-card';
import { PersonLineComponent } from '../../components/people/person-line.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { grouped } from '../../utils/grouped';
import { SingleRecord } from '../../utils/single-record';

/** Who gave most in a live room, or the teachers who got most. Closes with whom the viewer wants to address. */
@Component({
  selector: 'app-ranking-modal',
  imports: [IonContent, IonHeader, ListStateComponent, PageBarComponent, PersonLineComponent, TranslatePipe],
  templateUrl: './ranking-modal.page.html',
  styleUrl: './ranking-modal.page.css',
})
export class RankingModalPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly showCard = userCard();

  /** 0: givers, 1: teachers. */
  readonly type = input(0);
  readonly data = input.required<Pick<LiveRoom, 'id'>>();

  protected readonly periods = ['education.text.weekRank', 'education.text.monthRank'] as const;
  protected readonly listType = signal(0);
  protected readonly ranks = new SingleRecord<LiveLeaderboardEntry[]>(() => {
    const query = { count_type: this.listType() === 0 ? 'week' : 'month', rid: this.data().id } as const;
    return this.type() === 0
      ? this.http.post('?route=live/gift/devoteLeaderboard', query)
      : this.http.post('?route=live/gift/anchorLeaderboard', query);
  });
  protected readonly title = computed(() =>
    this.type() === 0 ? 'education.text.contribution' : 'education.text.streamerLeaderboard',
  );

  ionViewDidEnter(): void {
    this.ranks.load();
  }

  protected setListType(period: number): void {
    this.listType.set(period);
    this.ranks.renew();
  }

  protected noteOf({ teacher_nickename, get_reward }: LiveLeaderboardEntry): string {
    const text = (key: string) => this.common.getLangByPath(key);
    return this.type() === 0
      ? text('education.text.rankText1') + teacher_nickename
      : text('education.text.rankText2') + grouped(get_reward);
  }

  protected showUserInfo(event: Event, { teacher_uid }: LiveLeaderboardEntry): void {
    event.stopPropagation();
    const close = (answer: unknown) =>
      void this.common.closeModal(answer === 'dismiss' ? undefined : answer, undefined, 'liveRankingModal');
    void this.showCard(teacher_uid, close);
  }
}
