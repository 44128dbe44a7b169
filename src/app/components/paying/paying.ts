import { computed, DestroyRef, inject, signal } from '@angular/core';
import { type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { UserInfo } from '../../../../contract/members/userinfo';
import type { PasswordPrompt } from '../../service/common-dialogs';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { ToolkitOverlays } from '../../service/platform/toolkit';
import { tellPurseChanged } from '../../service/purse-changes';
import { maybeDone, sendOnce, settled } from '../../service/request-id';
import { UcenterService } from '../../service/ucenter.service';
import { alreadyDone, expiredLogin, serverFault, tooFewCoins } from '../../utils/error-codes';

export interface Payment<Data> {
  /** What is paid for and never how much, such as "tip 12": see `sendOnce`. */
  what: string;
  /** Gold coins. Whoever has fewer is told so here; without it the server decides. */
  coins?: number;
  /** The server wants the login password along with the request. A prompt of its own has its message as a key. */
  withPassword?: boolean | (PasswordPrompt & { message: string });
  send: (request_id: string, password: string) => Observable<ApiResponse<Data>>;
  /** Key of the text that says it worked; "" where the page says so itself. */
  done: string;
}

/**
 * Spending gold coins, for dialogs and pages: one payment at a time, none above the balance, none paid twice. Made in a
 * field; `<app-pay-bar [paying]="paying" (pay)="…">` is its button.
 *   if (await this.paying.pay({ what: `tip ${aid}`, coins, send, done })) this.paying.close(tip);
 */
export class Paying {
  private readonly sending = new DialogSending();
  readonly isSending = this.sending.isOn.asReadonly();
  /** The server may have charged. Only the very same payment can be sent until that is known. */
  readonly isUnanswered = signal(false);
  /** What is paid must not be changed now. */
  readonly isFixed = computed(() => this.isSending() || this.isUnanswered());

  /** Why the server refused the last payment. */
  lacksCoins = false;
  /** An earlier try went through: what shows it should be loaded anew. */
  wasDone = false;

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  private readonly overlays = inject(ToolkitOverlays);
  private isGone = false;
  private isPrompting = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.isGone = true;
      if (this.isPrompting) void this.closePrompt();
    });
  }

  /** Completes with the answer once it is paid, and with nothing when it isn't; the reader knows why. */
  async pay<Data>(payment: Payment<Data>): Promise<ApiResponse<Data> | undefined> {
    if (this.isSending()) return undefined;
    this.lacksCoins = this.wasDone = false;
    if (!(await this.sending.alone(() => this.hasEnough(payment)))) return undefined;
    this.isPrompting = !!payment.withPassword;
    const password = payment.withPassword ? await this.askPassword(payment.withPassword) : '';
    this.isPrompting = false;
    // Who has left meanwhile pays nothing.
    if (password === undefined || this.isSending() || this.isGone) return undefined;
    const answer = await this.sending.ask(sendOnce(payment.what, (request_id) => payment.send(request_id, password)));
    this.lacksCoins = answer?.errcode === tooFewCoins;
    this.wasDone = answer?.errcode === alreadyDone;
    const isUnclear = !answer || answer.errcode === serverFault;
    this.isUnanswered.update((was) => isUnclear || (was && answer.errcode === expiredLogin));
    // What may be paid is seen in the purse.
    if (isUnclear || settled.includes(answer.errcode)) {
      this.ucenterService.updateUserinfo();
      tellPurseChanged({ isOutside: this.isGone });
    }
    if (answer?.errcode !== '0') return undefined;
    this.common.openSuccessToast(this.common.getLangByPath(payment.done));
    return answer;
  }

  /** Closes the dialog that has paid, unless the reader has done so meanwhile. */
  close(answer: unknown): void {
    if (!this.isGone) void this.common.closeModal(answer);
  }

  /** Coins may have come since the balance was stored. Where nobody knows, the server decides. */
  private async hasEnough({ what, coins = 0 }: Payment<unknown>): Promise<boolean> {
    const isTooMuch = (user?: UserInfo | null) => coins > parseFloat(user?.dianquan ?? '');
    // What may be paid already has left the balance.
    if (maybeDone(what) || !isTooMuch(this.http.getUserinfo())) return true;
    if (!isTooMuch(await this.ucenterService.fetchUserdata().catch(() => undefined))) return true;
    this.common.openErrToast(this.common.getLangByPath('modal.tips.balanceLow'));
    return false;
  }

  /** Its dialog has closed beneath it: another phone has paid. */
  private async closePrompt(): Promise<void> {
    const alerts = await this.overlays.alerts();
    if (await alerts.getTop()) await alerts.dismiss(undefined, 'cancel');
  }

  private askPassword(prompt: true | (PasswordPrompt & { message: string })): Promise<string | undefined> {
    const { message = '', ...words } = prompt === true ? {} : prompt;
    const text = this.common.getLangByPath(message);
    return new Promise((resolve) => this.common.openAlertPassword(text, resolve, () => resolve(undefined), words));
  }
}
