import { computed, inject, signal } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Sending } from '../../../service/sending';
import { expiredLogin } from '../../../utils/error-codes';

/** What the broker has against an account. An expired login is no fault of the fields, and opens its own dialog. */
export const refusalIn = (answer?: { errcode: string; msg: string }): string =>
  !answer || ['0', expiredLogin].includes(answer.errcode) ? '' : answer.msg;

/** Asks the broker whether it knows an account and its password. The button says how far it has come. */
export class ConnectionTest {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly sending = new Sending();
  private readonly hasPassed = signal(false);

  readonly isOn = this.sending.isOn;
  /** The key of the button's text. */
  readonly label = computed(() => {
    if (this.isOn()) return 'ucenter.label.connecting';
    return this.hasPassed() ? 'ucenter.label.connect_success' : 'ucenter.label.test_connection';
  });

  /** Gives what the broker has against it; "" when it has nothing. */
  async run(company_code: string, account: string, password: string): Promise<string> {
    const body = { company_code, account, password };
    const answer = await this.sending.ask(this.http.post('?route=trade/account/check_account_able', body));
    this.hasPassed.set(answer?.errcode === '0');
    if (!this.hasPassed()) return refusalIn(answer);
    this.common.openSuccessToast(this.common.getLangByPath('ucenter.label.connect_success'));
    return '';
  }
}
