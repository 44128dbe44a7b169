import { inject } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { whenOnline } from '../../utils/coming-back';

/** The way from a page of a contest to its activity. Until the server has named it, a tap does nothing. */
export class ActivityWay {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private activityId = '';

  constructor(private readonly code: string) {
    this.load();
    whenOnline(() => !this.activityId && this.load());
  }

  open(): void {
    if (!this.activityId) return;
    const path = `tabs/cms/activity-center/detail/${this.activityId}`;
    this.common.gotoDetail(path, null, { needlogin: false, fullscreen: true });
  }

  private load(): void {
    this.http.post('?route=cms/proposal/get_proposal_details', { code: this.code }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0') this.activityId = data?.[0]?.id ?? '';
        this.common.prepare('tabs/cms/activity-center/detail/:id');
        this.common.prepare('activity/trade-match-code/:code');
      },
      error: () => undefined,
    });
  }
}
