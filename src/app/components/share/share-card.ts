import { computed, DestroyRef, Directive, inject, type OnInit, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { completeAddress } from './addresses';
import { copyText } from '../../utils/copy-text';
import { ShareStageComponent } from './share-stage.component';

/**
 * What all posters and cards have in common: a picture is made once, uploaded once, and its public address is saved,
 * copied, shared or forwarded. A page says how its picture is made and shows `<app-share-stage [card]="this" />`.
 */
@Directive()
export abstract class ShareCard implements OnInit {
  protected readonly common = inject(CommonService);
  protected readonly http = inject(HttpService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly stage = viewChild.required(ShareStageComponent);
  private uploading?: Promise<boolean>;

  protected readonly userinfo = this.http.getUserinfo();
  /** The picture as a data address; "" until there is one. */
  readonly showImage = signal('');
  /** Its public address; "" until it is uploaded. */
  readonly showImageUrl = signal('');
  /** The same for the world outside. */
  readonly address = computed(() => completeAddress(this.showImageUrl()));
  readonly state = signal<'drawing' | 'ready' | 'failed'>('drawing');
  /** An action waits for the upload. */
  readonly isSaving = signal(false);

  /** Ids of the hidden link and the hidden field with the picture's address. */
  abstract readonly linkId: string;
  abstract readonly fieldId: string;
  /** Translation key of what is said after copying. */
  readonly copied: string = 'common.tips.copySuccess';
  /** Of the page that the card leads to. It's copied and shared in the place of the picture; "" where there is none. */
  protected page(): string {
    return '';
  }
  /** Sets `showImage`. Fails when there is no picture to show. */
  protected abstract createImg(): Promise<void>;
  protected abstract shareTexts(): { title: string; description: string };

  ngOnInit(): void {
    void this.draw();
  }

  /** Uploads ahead: share sheet, clipboard and new windows are refused once a tap is over. */
  async draw(): Promise<void> {
    this.state.set('drawing');
    try {
      await this.createImg();
      this.state.set('ready');
      void this.uploadShowImage();
    } catch {
      this.state.set('failed');
    }
  }

  doShares(action: () => void): void {
    if (this.showImageUrl()) action();
    else void this.uploadShowImage(action);
  }

  /** One upload serves all who wait for it. False when the picture has no address. */
  async uploadShowImage(action?: () => void): Promise<boolean> {
    if (!this.showImageUrl()) {
      this.uploading ??= this.upload().finally(() => (this.uploading = undefined));
      if (action) this.isSaving.set(true);
      const isUploaded = await this.uploading;
      this.isSaving.set(false);
      if (!isUploaded) return false;
    }
    action?.();
    return true;
  }

  saveImage(): void {
    this.doShares(() => this.inTap(() => this.stage().openLink(this.address())));
  }

  async copyLink(): Promise<void> {
    const address = this.page() ? Promise.resolve(this.page()) : this.addressSoon();
    const isCopied = await copyText(address, this.stage().field()).catch(() => undefined);
    // Without an address the upload has already said why.
    if (isCopied) this.common.openSuccessToast(this.common.getLangByPath(this.copied));
    else if (isCopied === false) this.common.openErrToast(this.common.getLangByPath('common.tips.copyFailed'));
  }

  inAppShare(): void {
    this.doShares(() => void this.forward());
  }

  shareMore(): void {
    const { title, description } = this.shareTexts();
    const nickname = this.userinfo?.nickname ?? '';
    const share = (address: string) => this.common.share(title, description, address, nickname);
    if (this.page()) share(this.page());
    else this.doShares(() => this.inTap(() => share(this.address())));
  }

  closeModal(value?: string): Promise<void> {
    return this.common.closeModal(value);
  }

  protected async forward(): Promise<void> {
    await this.closeModal();
    this.common.inAppShareImg(this.showImageUrl());
  }

  /** Some web views have forgotten the tap when the picture has arrived. Then a second one does it. */
  private inTap(action: () => void): void {
    const isTapOver = 'userActivation' in navigator && !navigator.userActivation.isActive;
    if (isTapOver) this.common.openWarningToast(this.common.getLangByPath('common.tips.tapAgain'));
    else action();
  }

  private async addressSoon(): Promise<string> {
    if (!(await this.uploadShowImage(() => undefined))) throw new Error('no address');
    return this.address();
  }

  /** Refusals and lost connections are shown by the API client; closing the dialog ends the upload. */
  private async upload(): Promise<boolean> {
    const body = { imgbase64: this.showImage(), upload_for: 'share' };
    const answer = this.http.post('?route=common/general/upload_image_base64', body);
    const { errcode, data } = await firstValueFrom(answer.pipe(takeUntilDestroyed(this.destroyRef))).catch(() => none);
    if (errcode !== '0' || !data) return false;
    this.showImageUrl.set(data.domain + data.url);
    return true;
  }
}

const none = { errcode: '', data: null };
