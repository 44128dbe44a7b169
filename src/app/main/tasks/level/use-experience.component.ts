import { Component, effect, inject, input, output, untracked } from '@angular/core';
import type { BoostCard } from '../../../../../contract/achievement/user_goods';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';

/** Lets its reader use a boost card while `showPopover` is set, or leads him to the shop when he has none. */
@Component({ selector: 'app-popver-use-experience', template: '' })
export class UseExperienceComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly showPopover = input(false);
  readonly hide = output<void>();
  /** A card works from now on. */
  readonly next = output<void>();

  constructor() {
    effect(() => this.showPopover() && untracked(() => this.open()));
  }

  private open(): void {
    this.http.post('?route=achievement/user_goods/get', { type: 'boost' }).subscribe({
      next: ({ errcode, data, extras }) => {
        this.hide.emit();
        if (errcode === '0' && data?.length) void this.choose(data);
        else if (errcode === '0') this.offerShop(extras?.goods_id);
      },
      error: () => this.hide.emit(),
    });
  }

  private async choose(data: readonly BoostCard[]): Promise<void> {
    const { UseCardPage } = await import('../../../modal/use-card/use-card.page');
    const gainOf = ({ name, expiration_days, multiple }: BoostCard) =>
      [
        `${name}\n${this.text('task.text.boostCardText1')}`,
        expiration_days ? expiration_days + this.text('task.text.day') : this.text('task.text.boostCardText3'),
        this.text('task.text.boostCardText4'),
        multiple,
        this.text('task.text.boostCardText5'),
      ].join(' ');
    const componentProps = {
      title: this.text('task.label.useBoost'),
      button: this.text('task.text.use'),
      cards: data.map((card) => ({ id: card.id, image: card.image, gain: gainOf(card) })),
      use: (user_goods_id: string) => this.http.post('?route=achievement/user_goods/do_use_goods', { user_goods_id }),
    };
    await this.common.openModal(
      { component: UseCardPage, componentProps, cssClass: 'modal-60 no-safe-area-top' },
      ({ data: used }: DialogAnswer<string>) => used && this.next.emit(),
    );
  }

  private offerShop(card = ''): void {
    this.common.openConfirmWithHeader(
      ' ',
      this.text('task.text.boostCardText7'),
      () => this.common.gotoDetail(card ? `/shop/product-details/${card}` : '/shop/index'),
      undefined,
      this.text('task.text.cancel'),
      this.text('task.text.go'),
    );
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
