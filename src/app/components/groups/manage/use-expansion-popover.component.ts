import { Component, effect, inject, input, output, untracked } from '@angular/core';
import type { ExpansionCard } from '../../../../../contract/achievement/user_goods';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { Circles } from '../../../service/groups/circles';
import { HttpService } from '../../../service/http.service';

/** Lets the owner of a circle choose a card that makes room for more members; without one it leads to the shop. */
@Component({ selector: 'app-popover-use-expansion', template: '' })
export class UseExpansionPopoverComponent {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly showPopover = input.required<boolean>();
  readonly groupId = input.required<string>();
  /** It is closed, whatever was chosen. */
  readonly hide = output<void>();
  /** A card was used. */
  readonly next = output<void>();

  constructor() {
    effect(() => {
      if (this.showPopover()) untracked(() => this.open());
    });
  }

  private open(): void {
    this.http.post('?route=achievement/user_goods/get', { type: 'expansion' }).subscribe({
      next: ({ errcode, data }) => (errcode === '0' ? void this.choose(data ?? []) : this.hide.emit()),
      error: () => this.hide.emit(),
    });
  }

  private async choose(cards: readonly ExpansionCard[]): Promise<void> {
    const text = (key: string) => this.common.getLangByPath(key);
    if (!cards.length) {
      const shop = () => this.common.gotoDetail('shop/index', null, { needlogin: true, fullscreen: true });
      const question = text('groupSetting.label.mall_to_purchase');
      this.common.openConfirmNoHeader(question, shop, undefined, undefined, text('groupSetting.label.immediately'));
      this.hide.emit();
      return;
    }
    const { UseCardPage } = await import('../../../modal/use-card/use-card.page');
    const componentProps = {
      title: text('groupSetting.label.select_expansion_card'),
      button: text('groupSetting.label.use'),
      cards: cards.map(({ id, image, expansion_num }) => ({
        id,
        image,
        gain: this.gainOf(expansion_num),
      })),
      use: (user_goods_id: string) =>
        this.http.post('?route=achievement/user_goods/do_use_goods', { user_goods_id, group_id: this.groupId() }),
    };
    await this.common.openModal(
      { component: UseCardPage, componentProps, cssClass: 'modal-notice' },
      (answer: DialogAnswer<string>) => {
        if (answer.data) {
          this.common.openSuccessToast(text('groupSetting.label.expanded'));
          this.circles.renew(this.groupId());
          this.next.emit();
        }
        this.hide.emit();
      },
    );
  }

  /** What the card brings, and what there is now. */
  private gainOf(expansion_num: string): string {
    const text = (key: string) => this.common.getLangByPath(key);
    const gain = text('groupSetting.label.members_expand') + expansion_num + text('groupSetting.label.persons');
    const circle = this.circles.find(this.groupId());
    if (!circle) return gain;
    const size = Number(circle.group_size);
    const present = text('groupSetting.label.places_now')
      .replace('{{size}}', String(size))
      .replace('{{members}}', circle.join_number)
      .replace('{{after}}', String(size + Number(expansion_num)));
    return `${gain}\n${present}`;
  }
}
