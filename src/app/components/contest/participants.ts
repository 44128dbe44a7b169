import { computed, inject, signal } from '@angular/core';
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
  /** Of whoever was tapped last. */
  private readonly other = new SingleRecord(() => this.ask(this.tapped));
  private tapped = '';
  /** On the card. */
  readonly shown = signal(this.own);
  readonly showPopover = signal(false);
  readonly targetData = computed(() => (this.showPopover() ? this.shown().record() : undefined));
  readonly showPopoverChart = signal(false);
  readonly chartData = signal<LeaderboardRow | undefined>(undefined);

  constructor(readonly planCode: string) {}

  /** Without somebody it shows the reader's own record. */
  showUserDetail(uid?: string): void {
    this.shown.set(uid ? this.other : this.own);
    this.showPopover.set(true);
    if (uid) this.getDetailData(uid);
  }

  hidePopover(): void {
    this.showPopover.set(false);
    this.other.forget();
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
    if (!uid) return this.loadOwn();
    this.tapped = uid;
    this.other.renew();
  }

  private loadOwn(): void {
    if (this.myData()?.uid === storage.read('userinfo')?.uid) this.own.lookAgain();
    else this.own.renew();
  }

  private ask(uid: string): Observable<ApiResponse<ContestParticipant>> {
    return this.http.post('?route=cms/plan_join/user_detail', { proposal_code: this.planCode, uid });
  }
}
