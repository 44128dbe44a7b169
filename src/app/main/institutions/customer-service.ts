import { inject, Injectable } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { sendToHost } from '../../service/platform/host-bridge';
import { Sending } from '../../service/sending';

const isNone = (value: unknown) => value === 0 || value === '0' || value === '';

/** The way to whoever answers an institution's customers: its web chat, or its chat in a host application. */
@Injectable({ providedIn: 'root' })
export class CustomerService {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly asking = new Sending();

  checkOnlineCs(institution_id: string): void {
    const route = `?route=institution/institution/online_cs&institution_app_id=${institution_id}` as const;
    this.asking.run(this.http.post(route, { institution_id }), (data) => {
      if (!data) return undefined;
      const { can_contact, online_cs_url, online_cs_mzmzid: friendid } = data;
      if (isNone(can_contact)) {
        const text = this.common.getLangByPath('ucenter.label.organizationUnableToContactCustomer');
        this.common.openErrToast(text);
        return undefined;
      }
      return online_cs_url && !isNone(online_cs_url)
        ? this.openCsChat(online_cs_url)
        : sendToHost('chat', { friendid });
    });
  }

  private async openCsChat(csUrl: string): Promise<void> {
    const { IframeModalPage: component } = await import('../../modal/iframe-modal/iframe-modal.page');
    await this.common.openModal({ component, componentProps: { csUrl }, cssClass: 'modal-100 no-safe-area-top' });
  }
}
