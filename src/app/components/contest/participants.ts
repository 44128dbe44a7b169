import { inject, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ContestParticipant, LeaderboardRow } from '../../../../contract/cms/plan_join';
import type { ApiResponse } from '../../../../contract/define';
import { HttpService } from '../../service/http.service';
import { ifSignedIn } from '../../service/own-record';
import { SingleRecord } from '../../utils/single-record';
import { storage } from '../../utils/storage';

/** Whose record and whose curve lie over a page that ranks people. `<app-participants [of]="participants" />` shows them. */
export class Participants {
  private readonly http = inject(HttpService);

  private readonly own = new SingleRecord(() => ifSignedIn(() => this.ask(storage.read('userinfo')?.uid ?? '')));
  /** The reader's own record; none when he doesn't take part. */
  readonly myData = this.own.record.asReadonly();
  readonly showPopover = signal(false);
  readonly targetData = signal<ContestParticipant | undefined>(undefined);
  /** The record is on its way. */
  readonly isLoading = signal(false);
  readonly showPopoverChart = signal(false);
  readonly chartData = signal<LeaderboardRow | undefined>(undefined);
  /** Changes with every opening and closing: only the record of who was tapped last counts. */
  private turn = 0;

  constructor(readonly planCode: string) {}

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
    if (uid) this.fillCard(uid);
    else this.loadOwn();
  }

  private fillCard(uid: string): void {
    const { turn } = this;
    const answered = (record?: ContestParticipant) => {
      if (turn !== this.turn) return;
      this.targetData.set(record);
      this.isLoading.set(false);
    };
    this.isLoading.set(true);
    this.ask(uid).subscribe({
      next: ({ errcode, data }) => answered((errcode === '0' && data) || undefined),
      error: () => answered(),
    });
  }

  private loadOwn(): void {
    if (this.myData()?.uid !== storage.read('userinfo')?.uid) this.own.forget();
    this.own.load();
  }

  private ask(uid: string): Observable<ApiResponse<ContestParticipant>> {
    return this.http.post('?route=cms/plan_join/user_detail', { proposal_code: this.planCode, uid });
  }
}
