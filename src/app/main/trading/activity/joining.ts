import { inject } from '@angular/core';
import type { ProposalDetails } from '../../../../../contract/cms/proposal';
import type { TradeMatchResult } from '../../../../../contract/cms/contest-document';
import type { ApiResponse } from '../../../../../contract/define';
import type { TradeAccount } from '../../../../../contract/trade/account';
import { timeOf } from '../../../components/contest/contest-document';
import { writeInto } from '../../../components/contest/write-into';
import { TradeSelectAccountPage } from '../../../components/trade-orders/trade-select-account.page';
import { CommonService } from '../../../service/common.service';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { HttpService } from '../../../service/http.service';
import { Sending } from '../../../service/sending';

/** Takes the reader into an activity: with an article, a post, or an account of his that trades. */
export class Joining {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly sending = new Sending();

  /** `done` hears that a sign-up with an account was answered; the editors are pages of their own. */
  async join(activity: ProposalDetails, texts: TradeMatchResult, event: Event, done: () => void): Promise<void> {
    if (activity.is_contest !== '1') {
      const query = { join_proposal_id: activity.id };
      this.common.gotoDetail('community/submit-haowen', query, { needlogin: true, fullscreen: true });
    } else if (texts.applyTopic && Date.now() < timeOf(texts.warm_time)) {
      const write = () => writeInto(this.common, texts.applyTopic, texts.applyContent);
      this.common.openDeleteConfirm(this.title(), texts.applyTips ?? '', write);
    } else if (!this.http.getToken()) {
      this.common.openLoginPage();
    } else {
      const account = await this.chooseAccount(event);
      if (account) this.signUp(activity.code, account, done);
    }
  }

  private async chooseAccount(event: Event): Promise<TradeAccount | undefined> {
    const request = this.http.post('?route=trade/account/search_my_accounts', { page: 1, pageSize: 100 });
    const answer = await this.sending.ask(request);
    if (answer?.errcode !== '0') return undefined;
    // Practice doesn't count.
    const accountList = (answer.data?.list ?? []).filter((account) => account.is_simulate_account !== '1');
    if (!accountList.length) {
      const words = this.common.getLangByPath('cms.activity-center.detail.noAccount');
      const path = 'tabs/ucenter/trade/trade-account/bind';
      this.common.openDeleteConfirm('', words, () => this.common.gotoDetail(path, null, { needlogin: true }));
      return undefined;
    }
    if (accountList.length === 1) return accountList[0];
    const { data }: DialogAnswer<TradeAccount> = await this.common.openPopover(TradeSelectAccountPage, event, {
      accountList,
    });
    return data;
  }

  /** It can't be changed later, so the reader sees with which account he goes. */
  private signUp(proposal_code: string, { id, account }: TradeAccount, done: () => void): void {
    const words = this.common.getLangByPath('cms.activity-center.detail.joinWith').replace('{{account}}', account);
    const request = this.http.post('?route=cms/plan_join/join', { proposal_code, trade_account_id: id });
    const answered = (answer?: ApiResponse<null>) => {
      if (answer?.errcode === '0')
        this.common.openSuccessToast(this.common.getLangByPath('cms.activity-center.detail.success'));
      // Refused, too: he may have signed up on another phone.
      if (answer) done();
    };
    this.common.openDeleteConfirm(this.title(), words, () => void this.sending.ask(request).then(answered));
  }

  private readonly title = () => this.common.getLangByPath('tradeMatch.title.signUp');
}
