import { inject, type Type, type ɵINPUT_SIGNAL_BRAND_WRITE_TYPE } from '@angular/core';
import type { AlertButton, AlertOptions, ModalOptions, PopoverOptions, ToastOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { storedLanguage } from '../utils/language';
import type { Language } from '../utils/records';
import { namedAfter, nameDialog } from './platform/overlay-names';
import { ToolkitOverlays } from './platform/toolkit';
import { showMessage } from './short-messages';

type Action = () => void;

/** What a dialog was closed with; `data` is missing when it was simply closed. */
export interface DialogAnswer<Result> {
  data?: Result;
  role?: string;
}

/** What a dialog's component declares as inputs; nothing is known of one that is chosen while running. */
type InputsOf<Dialog> = unknown extends Dialog
  ? Record<string, unknown>
  : { [Name in keyof Dialog as GivenTo<Dialog[Name]> extends never ? never : Name]?: GivenTo<Dialog[Name]> };
type GivenTo<Input> = Input extends { [ɵINPUT_SIGNAL_BRAND_WRITE_TYPE]: infer Given } ? Given : never;

/** A misspelt name doesn't compile, also where the properties have a name of their own. */
type NothingBut<Inputs, Props> = Record<Exclude<keyof Props, keyof Inputs>, never>;

export type DialogOptions<Dialog, Props> = Omit<ModalOptions, 'component' | 'componentProps'> & {
  component: Type<Dialog>;
  componentProps?: Props & NothingBut<InputsOf<Dialog>, Props>;
};

/** What differs from the usual prompt for a password. */
export interface PasswordPrompt {
  /** What is paid for, and its price. */
  header?: string;
  subHeader?: string;
  placeholder?: string;
  cssClass?: string;
  /** The server says what it thinks of an empty one. */
  takesEmpty?: boolean;
}

const sameToastAgainAfter = 1000;
const offerStays = 8000;
/** An answer stands on the page a few frames after it has come. */
const drawnWithin = 50;

/** Above a form or a dialog a message stands at the top: in the middle it would cover what it is about. */
const placeOfToasts = (): 'top' | 'middle' | 'bottom' =>
  (document.querySelector('ion-modal:not(.overlay-hidden)') ??
  [...document.querySelectorAll('form, .letter')].some((form) => form.getClientRects().length))
    ? 'top'
    : 'middle';

/** What is gone says so in its own place, once that is drawn. */
async function isSaidByPage(text: string): Promise<boolean> {
  await new Promise((resolve) => setTimeout(resolve, drawnWithin));
  const places = [...document.querySelectorAll('.nothing')];
  return places.some((place) => place.getClientRects().length && place.textContent.includes(text));
}

/** A button's handler that returns something would keep its alert open. */
const run = (action?: Action) => () => void action?.();

/** The half of `CommonService` that puts texts, toasts, alerts and dialogs on the screen. */
export abstract class CommonDialogs {
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(ToolkitOverlays);
  private lastToast = { text: '', at: 0 };
  /** They stand in the same place, so each waits for those before it. */
  private toastsBefore: Promise<void> = Promise.resolve();
  private readonly opening = new Set<unknown>();

  /** The translation, as soon as the table is there. */
  getLang(key: string): Observable<string> {
    return this.translate.get(key) as Observable<string>;
  }

  /** The translation from the table as it is now. */
  getLangByPath(key: string): string {
    return key ? (this.translate.instant(key) as string) : '';
  }

  getDefaultLanguage(): Language {
    return storedLanguage();
  }

  openSuccessToast(message: string): void {
    this.toast({ message, duration: 1000, cssClass: 'custom-toast success-toast', icon: 'toast-done' });
  }

  openWarningToast(message: string): void {
    this.toast({ message, duration: 1500, cssClass: 'custom-toast warn-toast', icon: 'toast-warning' });
  }

  openErrToast(message: string, position = placeOfToasts()): void {
    this.toast({ message, duration: 1000, cssClass: 'custom-toast err-toast', icon: 'toast-failed', position });
  }

  openSuccessToastWithHeader(header: string, message: string): void {
    this.toast({ header, message, duration: 1000, cssClass: 'custom-toast double-text-toast', icon: 'toast-gift' });
  }

  /** A message with a way on, for what has begun while the reader is busy elsewhere. */
  async openOffer(header: string, message: string, text: string, accepted: Action): Promise<void> {
    const toasts = await this.overlays.toasts();
    const buttons = [{ text, handler: run(accepted) }];
    const look = { position: 'bottom', cssClass: 'custom-toast double-text-toast offer-toast' } as const;
    await (await toasts.create({ header, message, buttons, duration: offerStays, ...look })).present();
  }

  openAlert(message: string, confirmed?: Action): void {
    this.alert(message, [this.knowButton(confirmed)], { header: this.getLangByPath('modal.label.please_sure') });
  }

  openAlertNoHeader(message: string, confirmed?: Action): void {
    this.alert(message, [this.knowButton(confirmed)]);
  }

  /** A message with one button that only closes it. */
  openNotice(message: string, buttonText: string): void {
    this.alert(message, [{ text: buttonText, cssClass: 'alert-role-confirm' }]);
  }

  openConfirm(
    message: string,
    confirmed?: Action,
    cancelled?: Action,
    cancelText?: string,
    confirmText?: string,
    header?: string,
  ): void {
    this.alert(message, this.confirmButtons(confirmed, cancelled, cancelText, confirmText), {
      header: (header || this.getLangByPath('ucenter.tips.pleaseConfirm')).trim(),
    });
  }

  openConfirmNoHeader(
    message: string,
    confirmed?: Action,
    cancelled?: Action,
    cancelText?: string,
    confirmText?: string,
  ): void {
    this.openConfirm(message, confirmed, cancelled, cancelText, confirmText, ' ');
  }

  openConfirmWithHeader(
    header: string,
    message: string,
    confirmed?: Action,
    cancelled?: Action,
    cancelText?: string,
    confirmText?: string,
  ): void {
    const buttons = this.confirmButtons(confirmed, cancelled, cancelText, confirmText);
    this.alert(
      message,
      buttons.map((button) => ({ ...button, cssClass: [button.cssClass ?? '', 'font_14'].flat() })),
      { header, cssClass: 'confirm-alert confirm-alert-with-header' },
    );
  }

  openDeleteConfirm(header: string, message: string, confirmed?: Action, cancelled?: Action): void {
    const deletion = { text: this.getLangByPath('common.button.confirm'), cssClass: 'alert-role-delete' };
    this.alert(message, [this.cancelButton(cancelled), { ...deletion, handler: run(confirmed) }], {
      header: header || this.getLangByPath('ucenter.tips.pleaseConfirm'),
    });
  }

  /** One of a few values, chosen in an alert. */
  openChoice(options: { value: string; label: string }[], current: string, chosen: (value: string) => void): void {
    const inputs = options.map((option) => ({ ...option, type: 'radio' as const, checked: option.value === current }));
    this.alert(
      '',
      [
        { text: this.getLangByPath('common.button.close'), role: 'cancel', cssClass: 'alert-role-cancel' },
        {
          text: this.getLangByPath('common.button.select'),
          cssClass: 'alert-role-confirm',
          handler: (value: string) => void chosen(value),
        },
      ],
      { inputs },
    );
  }

  /** Paid actions send the typed login password with their request. */
  openAlertPassword(
    message: string,
    confirmed: (password: string) => void,
    cancelled?: Action,
    { placeholder, cssClass = '', takesEmpty = false, ...headers }: PasswordPrompt = {},
  ): void {
    const submit = ({ password }: { password: string }): boolean => {
      const isTyped = !!password || takesEmpty;
      if (isTyped) confirmed(password);
      else this.openErrToast(this.getLangByPath('ucenter.label.inputPassword'));
      return isTyped;
    };
    const text = this.getLangByPath('common.button.defind');
    this.alert(
      message || this.getLangByPath('qa.label.inputPsdOnFinishPay'),
      [this.cancelButton(cancelled), { text, cssClass: 'alert-role-confirm', handler: submit }],
      {
        ...headers,
        cssClass: `confirm-alert-password ${cssClass}`.trim(),
        inputs: [
          {
            name: 'password',
            type: 'password',
            placeholder: placeholder ?? this.getLangByPath('qa.label.inputLoginPsd'),
          },
        ],
      },
    );
  }

  /**
   * Lies over the whole screen until it is closed; completes, once it is shown, with the way to do so. On a lost line its
   * code may be missing: what it would cover goes on without it.
   */
  async openLoading(message: string): Promise<() => Promise<unknown>> {
    const loadings = await this.overlays.loadings().catch(() => undefined);
    const loading = await loadings?.create({ message, spinner: 'circles', cssClass: 'custom-loading' });
    await loading?.present();
    return async () => loading?.dismiss();
  }

  /**
   * Completes once the dialog is shown; `dismissed` runs when it has left the screen:
   *   openModal({ component, componentProps }, ({ data }: DialogAnswer<string>) => …)
   */
  async openModal<Dialog, Props extends InputsOf<Dialog>, Result = unknown>(
    options: DialogOptions<Dialog, Props>,
    dismissed?: (answer: DialogAnswer<Result>) => void,
  ): Promise<void> {
    const { rootPage = options.component } = (options.componentProps ?? {}) as { rootPage?: unknown };
    await this.once(rootPage, async () => {
      const modal = await (await this.overlays.modals()).create(options);
      nameDialog(modal);
      if (dismissed) void modal.onDidDismiss<Result>().then(dismissed);
      await modal.present();
    });
  }

  /** Closes the dialog in front, or the one with the id, with its answer. */
  async closeModal<Result>(data?: Result, role?: string, id?: string): Promise<void> {
    const modals = await this.overlays.modals();
    if (await modals.getTop()) await modals.dismiss(data, role, id);
  }

  /**
   * A small menu at the tapped element; completes with what it was closed with:
   *   const { data }: DialogAnswer<string> = await openPopover(PopoverMenuComponent, event, { entries });
   */
  async openPopover<Menu, Props extends InputsOf<Menu>, Result = unknown>(
    component: Type<Menu>,
    event: Event,
    componentProps?: Props & NothingBut<InputsOf<Menu>, Props>,
    options: Partial<PopoverOptions> = {},
  ): Promise<DialogAnswer<Result>> {
    let closed: Promise<DialogAnswer<Result>> = Promise.resolve({});
    await this.once(component, async () => {
      const popovers = await this.overlays.popovers();
      const htmlAttributes = namedAfter(event);
      const popover = await popovers.create({
        component,
        event,
        componentProps: componentProps ?? {},
        htmlAttributes,
        cssClass: 'poperover_100',
        ...options,
      });
      closed = popover.onDidDismiss<Result>();
      await popover.present();
    });
    return closed;
  }

  async closePopover<Result>(data?: Result): Promise<void> {
    const popovers = await this.overlays.popovers();
    if (await popovers.getTop()) await popovers.dismiss(data);
  }

  protected alert(message: string, buttons: AlertButton[], options: AlertOptions = {}): void {
    void this.once(`${options.header} ${message}`, async () => {
      const alerts = await this.overlays.alerts();
      const alert = await alerts.create({ cssClass: 'confirm-alert', message, buttons, ...options });
      await alert.present();
    });
  }

  /** While a dialog is on its way, a second tap doesn't open it again. */
  private async once(dialog: unknown, open: () => Promise<void>): Promise<void> {
    if (this.opening.has(dialog)) return;
    this.opening.add(dialog);
    try {
      await open();
    } finally {
      this.opening.delete(dialog);
    }
  }

  private toast(options: ToastOptions): void {
    const message = typeof options.message === 'string' ? options.message : '';
    const text = (options.header ?? '') + message;
    const now = Date.now();
    const isRepeated = this.lastToast.text === text && now - this.lastToast.at < sameToastAgainAfter;
    if (!text || isRepeated) return;
    this.lastToast = { text, at: now };
    this.toastsBefore = this.toastsBefore
      .then(() => showMessage(() => this.showToast(options, text)))
      .catch(() => undefined);
  }

  private async showToast(options: ToastOptions, text: string): Promise<void> {
    const toasts = await this.overlays.toasts();
    if (await isSaidByPage(text)) return;
    // A dialog on its way will stand in the middle.
    const position = this.opening.size ? 'top' : placeOfToasts();
    const toast = await toasts.create({ position, ...options });
    // What stands behind it can be tapped meanwhile.
    toast.shadowRoot?.querySelector<HTMLElement>('.toast-wrapper')?.style.setProperty('pointer-events', 'none');
    await toast.present();
    await toast.onDidDismiss();
  }

  /** There is no other answer, so a tap beside the dialog is the same one. */
  private knowButton(confirmed?: Action): AlertButton {
    const text = this.getLangByPath('modal.label.know');
    return { text, role: 'cancel', cssClass: 'alert-role-confirm', handler: run(confirmed) };
  }

  private cancelButton(cancelled?: Action, text?: string): AlertButton {
    return {
      text: text || this.getLangByPath('common.button.cancel'),
      role: 'cancel',
      cssClass: 'alert-role-cancel',
      handler: run(cancelled),
    };
  }

  private confirmButtons(
    confirmed?: Action,
    cancelled?: Action,
    cancelText?: string,
    confirmText?: string,
  ): AlertButton[] {
    const text = confirmText || this.getLangByPath('common.button.defind');
    return [
      this.cancelButton(cancelled, cancelText),
      { text, cssClass: 'alert-role-confirm', handler: run(confirmed) },
    ];
  }
}
