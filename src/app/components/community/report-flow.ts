import { inject, Injectable } from '@angular/core';
import type { DialogAnswer } from '../../service/common-dialogs';
import { CommonService } from '../../service/common.service';
import { storage } from '../../utils/storage';

/** What a complaint can be about, as the server names it. */
const complaintTargets = { post: '1', news: '2', question: '3' } as const;

/** The reason that a reader has chosen, on the way to the form. */
export interface ReportChoice {
  target_id: string;
  target_category: string;
}

/** Reporting people and complaining about what they wrote, from any menu. */
@Injectable({ providedIn: 'root' })
export class ReportFlow {
  private readonly common = inject(CommonService);

  /** First the reason, then the form. `chosen` runs between them, when there is a reason. */
  async reportUser({ uid, nickname }: { uid: string; nickname: string }, chosen?: () => void): Promise<void> {
    if (!this.isSignedIn()) return;
    const { ReportUserPage } = await import('../../modal/report-user/report-user.page');
    const componentProps = { type: '4', target: '4', target_id: uid };
    const cssClass = 'modal-60 no-safe-area-top';
    await this.common.openModal(
      { component: ReportUserPage, componentProps, cssClass },
      ({ data }: DialogAnswer<ReportChoice>) => {
        if (!data) return;
        chosen?.();
        const { target_id, target_category } = data;
        this.common.gotoDetail(
          'tabs/ucenter/report-user',
          { target_id, target_category, nickname },
          { needlogin: true, name: '举报' },
        );
      },
    );
  }

  async complain(target: keyof typeof complaintTargets, id: string): Promise<void> {
    if (!this.isSignedIn()) return;
    const { ComplaintArticlePage } = await import('../../modal/complaint-article/complaint-article.page');
    const componentProps = { type: '4', target: complaintTargets[target], target_id: id };
    const cssClass = 'modal-40 no-safe-area-top';
    await this.common.openModal({ component: ComplaintArticlePage, componentProps, cssClass });
  }

  private isSignedIn(): boolean {
    const isSignedIn = !!storage.read('token');
    if (!isSignedIn) this.common.openLoginPage();
    return isSignedIn;
  }
}
