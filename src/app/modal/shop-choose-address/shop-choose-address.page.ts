import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import type { ShippingAddress } from '../../../../contract/members/address';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { ifSignedIn } from '../../service/own-record';
import { Sending } from '../../service/sending';
import { whenUserChanges } from '../../service/user-changes';
import { SingleRecord } from '../../utils/single-record';

/** The reader's addresses: one is chosen, others are changed, deleted or added. Closes with the chosen one. */
@Component({
  selector: 'app-shop-choose-address',
  imports: [IconDirective, ListStateComponent, PickerFrameComponent, TranslatePipe],
  templateUrl: './shop-choose-address.page.html',
  styleUrl: './shop-choose-address.page.css',
})
export class ShopChooseAddressPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);

  readonly address = input<ShippingAddress>();
  protected readonly addresses = new SingleRecord(() =>
    ifSignedIn(() => this.http.post('?route=members/address/get_address', {})).pipe(
      tap(({ errcode, data }) => errcode === '0' && data && this.settle(data)),
    ),
  );
  protected readonly chosen = signal<ShippingAddress | undefined>(undefined);
  protected readonly deleting = new Sending();

  constructor() {
    whenUserChanges(() => {
      this.chosen.set(undefined);
      this.addresses.renew();
    });
  }

  ngOnInit(): void {
    this.chosen.set(this.address());
    this.addresses.load();
  }

  protected affirm(): void {
    const chosen = this.chosen();
    if (chosen) void this.common.closeModal(chosen);
    else this.common.openWarningToast(this.common.getLangByPath('shop.label.selectAddress'));
  }

  protected async edit(id?: string): Promise<void> {
    await this.common.closeModal();
    const name = this.common.getLangByPath(id ? 'shop.label.editAddress' : 'shop.title.createAddress');
    this.common.gotoDetail('shop/create-address', id ? { id } : null, { needlogin: true, name });
  }

  protected remove(address: ShippingAddress): void {
    const text = (key: string) => this.common.getLangByPath(key);
    this.common.openDeleteConfirm(text('shop.label.tips'), text('shop.label.isDelItem'), () => {
      if (this.chosen()?.id === address.id) this.chosen.set(undefined);
      this.deleting.run(this.http.post('?route=members/address/del_user_address', { id: address.id }), () => {
        const data = { ...address };
        this.eventService.setTakeEvent({ code: 0, page: 'shop-choose-address', type: 'del-address', data });
        this.addresses.load();
        this.common.openSuccessToast(text('shop.label.delSuccess'));
      });
    });
  }

  /** The default one, unless the page has brought another; else the same one as it is now. */
  private settle(list: readonly ShippingAddress[]): void {
    const usual = list.find(({ is_default }) => is_default === '1');
    if (usual && !this.address()?.id) this.chosen.set(usual);
    else this.chosen.update((chosen) => chosen && list.find(({ id }) => id === chosen.id));
  }
}
