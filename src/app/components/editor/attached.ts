import { DestroyRef, inject, signal } from '@angular/core';
import type { ArticleAddRequest } from '../../../../contract/community/article';
import type { DraftExt } from '../../../../contract/community/draft';
import { CommonService } from '../../service/common.service';
import { dropForm } from '../../service/kept-form';
import type { VoteInfo } from '../../utils/records';
import type { TradeOrderSelection } from '../trade-orders/selection';
import { type ChosenGroup, EditorPickers } from './editor-pickers';
import { listOf, parsed } from './parsed';
import { voteForm } from './vote-form';

/** A chosen trade and what its chip says. */
type ShownOrder = TradeOrderSelection & { title: string };

const noVote: VoteInfo = { vote_title: '', vote_option: [] };

/**
 * What hangs on a post while it is written: a vote, its circle and a trade of its author. `<app-attached-chips>` shows
 * it. Each `open…` ends when its dialog has closed.
 */
export class Attached {
  readonly voteInfo = signal(noVote);
  readonly groupInfo = signal<readonly ChosenGroup[]>([]);
  readonly orderData = signal<ShownOrder | null>(null);

  private readonly common = inject(CommonService);
  private readonly pickers = inject(EditorPickers);

  constructor() {
    inject(DestroyRef).onDestroy(() => dropForm(voteForm));
  }

  async openVoteModal(): Promise<void> {
    const vote = await this.pickers.vote(this.voteInfo());
    if (vote) this.voteInfo.set(vote);
  }

  cancelVote(): void {
    this.voteInfo.set(noVote);
  }

  async openGroupModal(): Promise<void> {
    const groups = await this.pickers.groups(this.groupInfo());
    if (groups) this.groupInfo.set(groups);
  }

  cancelGroup(index: number): void {
    this.groupInfo.update((groups) => groups.filter((_, place) => place !== index));
  }

  async showOrder(): Promise<void> {
    const order = await this.pickers.order(this.orderData());
    if (!order) return;
    const title = this.common.getLangByPath('community.text.marketOption6') + order.ticket;
    this.orderData.set({ ...order, title });
  }

  cancelOrder(): void {
    this.orderData.set(null);
  }

  /** The members of a request that publishes; the circles are the editor's to tell. */
  published(): Pick<ArticleAddRequest, 'vote_title' | 'vote_option' | 'show_off_order'> {
    const { vote_title, vote_option } = this.voteInfo();
    const { account_id, ticket } = this.orderData() ?? {};
    return {
      vote_title,
      vote_option: [...vote_option],
      show_off_order: account_id && ticket ? { account_id, ticket } : {},
    };
  }

  /** The members of a draft that hold it, as JSON texts; briefly they know of one circle, and no more than its name. */
  saved({ isBrief = false } = {}): Required<Pick<DraftExt, 'vote' | 'group' | 'order'>> {
    const { vote_title: voteTitle, vote_option: voteOption } = this.voteInfo();
    const groups = this.groupInfo();
    const order = this.orderData();
    return {
      vote: JSON.stringify({ voteTitle, voteOption }),
      group: JSON.stringify(isBrief ? groups.slice(0, 1).map(({ name, id }) => ({ name, id })) : groups),
      order: order?.account_id && order.ticket ? JSON.stringify(order) : '',
    };
  }

  restore({ vote, group, order }: Partial<DraftExt>): void {
    const { voteTitle = '', voteOption } = parsed<{ voteTitle?: string; voteOption?: string[] }>(vote) ?? {};
    this.voteInfo.set({ vote_title: voteTitle, vote_option: listOf(voteOption) });
    this.groupInfo.set(listOf(parsed<ChosenGroup[]>(group)));
    this.orderData.set(parsed<ShownOrder>(order) ?? null);
  }
}
