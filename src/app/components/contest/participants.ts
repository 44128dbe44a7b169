import { inject, signal } from '@angular/core';
import type { ContestParticipant, LeaderboardRow } from '../../../../contract/cms/plan_join';
import { HttpService } from '../../service/http.service';
import { whenOnline } from '../../utils/coming-back';
import { storage } from '../../utils/storage';

/** Whose record and whose curve lie over a page that ranks people. `<app-participants [of]="participants" />` shows them. */
export class Participants {
  private readonly http = inject(HttpService);

  /** The reader's own record; none when he doesn't take part. */
  readonly myData = signal<ContestParticipant | undefined>(undefined);
  readonly showPopover = signal(false);
  readonly targetData = signal<ContestParticipant | undefined>(undefined);
  /** The record is on its way. */
  readonly isLoading = signal(false);
  readonly showPopoverChart = signal(false);
  readonly chartData = signal<LeaderboardRow | undefined>(undefined);
  /** Changes with every opening and closing: only the record of who was tapped last counts. */
  private turn = 0;

  constructor(readonly planCode: string) {
    whenOnline(() => !this.myData() && this.getDetailData());
  }

  /** Without somebody it shows the reader's own record. */
  showUserDetail(uid?: string): void {
    this.showPopover.set(true);
    this.turn++;
    this.targetData.set(uid ? undefined : this.myData());
    if (uid) this.getDetailData(uid);
  }

  hidePopover(): void {
    this.turn++;
    this.showPopover.set(false);
    this.isLoading.set(false);
    this.targetData.set(undefined);
  }

  showUserChart(row: LeaderboardRow): void {
    this.chartData.set(row);
    this.showPopoverChart.set(true);
  }

  hidePopoverChart(): void {
    this.showPopoverChart.set(false);
    this.chartData.set(undefined);
  }

  /** Of somebody, for his card; without a uid of the reader himself. */
  getDetailData(uid?: string): void {
    const { turn } = this;
    const own = storage.read('userinfo')?.uid;
    if (!uid && this.myData()?.uid !== own) this.myData.set(undefined);
    if (!uid && !own) return;
    const isMeant = () => (uid ? turn === this.turn : own === storage.read('userinfo')?.uid);
    if (uid) this.isLoading.set(true);
    const ended = () => uid && isMeant() && this.isLoading.set(false);
    const target = uid ? this.targetData : this.myData;
    this.http
      .post('?route=cms/plan_join/user_detail', { proposal_code: this.planCode, uid: uid ?? own ?? '' })
      .subscribe({
        next: ({ errcode, data }) => {
          if (errcode === '0' && data && isMeant()) target.set(data);
          ended();
        },
        error: ended,
      });
  }
}
