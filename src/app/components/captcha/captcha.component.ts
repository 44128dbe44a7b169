import { Component, DestroyRef, inject, input, output, signal, viewChild } from '@angular/core';
import type { CaptchaProof } from '../../../../contract/common/captcha';
import { CommonService } from '../../service/common.service';
import { APP_MODE } from '../../utils/constants';
import { SlidePuzzleComponent, type SlidePuzzleSettings } from './slide-puzzle.component';

/** The public key of this client, set by the browser build (tools/build-settings.ts). */
declare const BUILD_CAPTCHA_KEY: string;

export type CaptchaResult =
  { type: 'success'; data: CaptchaProof } | { type: 'fail'; data: null } | { type: 'error'; data: unknown };

/** How a request for an SMS code carries the proof; the native app has none. */
export const proofFields = (proof: CaptchaProof | undefined): object =>
  proof ? { nc_token: proof.token, sig: proof.sig, csessionid: proof.sessionId } : {};

const setUpAfter = 300;

/** Browsers slide a piece into its gap before the server sends an SMS code. The native app shows nothing here. */
@Component({
  selector: 'app-captcha',
  imports: [SlidePuzzleComponent],
  template: `
    <div class="nc-container" [id]="targetId()">
      @if (settings(); as settings) {
        @defer {
          <app-slide-puzzle #puzzle [settings]="settings" (outcome)="captchaResult.emit($event)" />
        }
      }
    </div>
  `,
})
export class CaptchaComponent {
  private readonly common = inject(CommonService);
  readonly targetId = input('nc');
  readonly captchaResult = output<CaptchaResult>();
  private readonly puzzle = viewChild<SlidePuzzleComponent>('puzzle');
  protected readonly settings = signal<SlidePuzzleSettings | undefined>(undefined);

  constructor() {
    if (APP_MODE !== 'H5') return;
    const timer = setTimeout(() => this.settings.set(this.settingsNow()), setUpAfter);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }

  /** Asks for another slide. */
  reset(): void {
    this.puzzle()?.reset();
  }

  destroy(): void {
    this.settings.set(undefined);
  }

  private settingsNow(): SlidePuzzleSettings {
    const text = (key: string) => this.common.getLangByPath(key);
    return {
      appKey: BUILD_CAPTCHA_KEY,
      scene: 'nc_login',
      titles: {
        idle: text('common.captcha.default_txt'),
        checking: text('common.captcha.scaning_txt'),
        success: text('common.captcha.success_txt'),
        fail: text('common.captcha.fail_txt'),
      },
      prompts: {
        loading: text('common.captcha.LOADING'),
        idle: text('common.captcha.SLIDE'),
        success: text('common.captcha.SUCCESS'),
        fail: text('common.captcha.FDIL'),
        error: text('common.captcha.ERROR'),
      },
    };
  }
}
