import { inject, Injectable, type Type } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { FollowListItem } from '../../../../contract/community/attention';
import type { Topic } from '../../../../contract/community/topic';
import type { TradeAccount } from '../../../../contract/trade/account';
import type { DialogAnswer } from '../../service/common-dialogs';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { ToolkitOverlays } from '../../service/platform/toolkit';
import type { VoteInfo } from '../../utils/records';
import { loadAhead } from '../../utils/load-ahead';
import type { Picked } from '../picking/picking';
import type { SnapshotResult } from '../snapshots/capture';
import type { TradeOrderSelection } from '../trade-orders/selection';

/** A circle to post in: one of the author's, or what a draft or a quoted item says of one. */
export interface ChosenGroup {
  id: string;
  name: string;
}

const sheet = 'modal-60 no-safe-area-top';
const mentions = () => import('../../modal/select-at-list/select-at-list.page');
const topicList = () => import('../../modal/select-topic/select-topic.page');
const groupList = () => import('../../modal/select-group-list/select-group-list.page');
const voteForm = () => import('../../modal/input-vote-info/input-vote-info.page');
const orderList = () => import('../../modal/trade-order/trade-order.page');
const largeSheet = 'modal-80 no-safe-area-top';

/** The dialogs in which one chooses what goes into a post. Each completes with its answer, or with nothing. */
@Injectable({ providedIn: 'root' })
export class EditorPickers {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private isAskingForAccounts = false;

  constructor() {
    const overlays = inject(ToolkitOverlays);
    loadAhead(() => overlays.modals(), mentions, topicList, groupList, voteForm, orderList);
  }

  /** "weitie" offers the house's assistant, too. */
  async people(rootName = ''): Promise<Picked<FollowListItem>[] | undefined> {
    const { SelectAtListPage } = await mentions();
    return this.open(SelectAtListPage, sheet, { rootName });
  }

  async topics(): Promise<Picked<Topic>[] | undefined> {
    const { SelectTopicPage } = await topicList();
    return this.open(SelectTopicPage, sheet);
  }

  async groups(selectedGroup: readonly ChosenGroup[]): Promise<ChosenGroup[] | undefined> {
    // Guests have none, and the server's answer says so to nobody.
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return undefined;
    }
    const { SelectGroupListPage } = await groupList();
    return this.open(SelectGroupListPage, sheet, { selectedGroup });
  }

  async vote(vote: VoteInfo): Promise<VoteInfo | undefined> {
    const { InputVoteInfoPage } = await voteForm();
    return this.open(InputVoteInfoPage, 'modal-100', { ...vote });
  }

  /** A trade of one's own; who has no account is shown the way to bind one. */
  async order(held: TradeOrderSelection | null): Promise<TradeOrderSelection | undefined> {
    const inputs = await this.accountInputs(held);
    if (!inputs) return undefined;
    const { TradeOrderPage } = await orderList();
    return this.open(TradeOrderPage, largeSheet, inputs);
  }

  /** The same as a picture. */
  async orderPicture(held: TradeOrderSelection | null): Promise<SnapshotResult | undefined> {
    const inputs = await this.accountInputs(held);
    if (!inputs) return undefined;
    const { OrderSnapshootPage } = await import('../../modal/order-snapshoot/order-snapshoot.page');
    return this.picture(OrderSnapshootPage, inputs);
  }

  /** Opens a dialog that makes a picture and uploads it. */
  picture(dialog: Type<unknown>, inputs = {}): Promise<SnapshotResult | undefined> {
    return this.open(dialog, largeSheet, inputs);
  }

  private async accountInputs(held: TradeOrderSelection | null) {
    const accountList = await this.accounts();
    const [first] = accountList ?? [];
    if (accountList && !first) this.alertBoundAccount();
    return first && { data: held ?? { ...first, type: 0 }, accountList };
  }

  /** Nothing while they are asked for already, or when they can't be had: the user has been told. */
  private async accounts(): Promise<TradeAccount[] | undefined> {
    if (this.isAskingForAccounts) return undefined;
    this.isAskingForAccounts = true;
    try {
      const query = { page: 1, pageSize: '25' };
      const answer = await firstValueFrom(this.http.post('?route=trade/account/search_my_accounts', query));
      return answer.errcode === '0' ? (answer.data?.list ?? []) : undefined;
    } catch {
      return undefined;
    } finally {
      this.isAskingForAccounts = false;
    }
  }

  private alertBoundAccount(): void {
    const text = (key: string) => this.common.getLangByPath(key);
    const bind = () =>
      this.common.gotoDetail('tabs/ucenter/trade/trade-account/bind', null, { needlogin: true, name: '' });
    this.common.openConfirm(
      text('community.resMsg.unbound'),
      bind,
      undefined,
      text('common.button.cancel'),
      text('common.button.goTo'),
      text('chat.text.hint'),
    );
  }

  private open<Answer>(component: Type<unknown>, cssClass: string, componentProps = {}): Promise<Answer | undefined> {
    return new Promise((resolve, reject) => {
      const options = { component, componentProps, cssClass };
      this.common.openModal(options, ({ data }: DialogAnswer<Answer>) => resolve(data)).catch(reject);
    });
  }
}
