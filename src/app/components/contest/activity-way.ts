import { computed, inject } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { SingleRecord } from '../../utils/single-record';

/** The way from a page of a contest to its activity. Until the server has named it, a tap does nothing. */
export class ActivityWay {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly details = new SingleRecord(() =>
    this.http.post('?route=cms/proposal/get_proposal_details', { code: this.code }),
  );

  /** When the contest begins and ends, for `passingTimes`. */
  readonly times = computed(() =>
    (this.details.record() ?? []).flatMap(({ btime, etime }) => [Number(btime) * 1000, Number(etime) * 1000]),
  );

  constructor(private readonly code: string) {
    this.details.load();
    this.common.prepare('tabs/cms/activity-center/detail/:id');
    this.common.prepare('activity/trade-match-code/:code');
  }

  open(): void {
    const id = this.details.record()?.[0]?.id;
    if (!id) return;
    const path = `tabs/cms/activity-center/detail/${id}`;
    this.common.gotoDetail(path, null, { needlogin: false, fullscreen: true });
  }
}
