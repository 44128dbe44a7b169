import { inject } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';

/** The way from a page of a contest to its activity. Until the server has named it, a tap does nothing. */
export class ActivityWay {
  private readonly common = inject(CommonService);
  private activityId = '';

  constructor(code: string) {
    inject(HttpService)
      .post('?route=cms/proposal/get_proposal_details', { code })
      .subscribe({
        next: ({ errcode, data }) => {
          if (errcode === '0') this.activityId = data?.[0]?.id ?? '';
          this.common.prepare('tabs/cms/activity-center/detail/:id');
          this.common.prepare('activity/trade-match-code/:code');
        },
        error: () => undefined,
      });
  }

  open(): void {
    if (!this.activityId) return;
    const path = `tabs/cms/activity-center/detail/${this.activityId}`;
    this.common.gotoDetail(path, null, { needlogin: false, fullscreen: true });
  }
}
