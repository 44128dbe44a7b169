import { Injectable } from '@angular/core';
import { copyText } from '../../utils/copy-text';
import type { BridgeShareData } from './host-bridge';

/** Browsers name a share sheet that was closed without a choice "AbortError", phones say "Share canceled". */
const hasThoughtBetter = ({ name, message }: Error): boolean => name === 'AbortError' || /cancel/i.test(message);

/** The system's share sheet, native or the browser's; without one the address goes to the clipboard. */
@Injectable({ providedIn: 'root' })
export class SharePort {
  /** Tells the user that there is something to paste. */
  whenCopied: () => void = () => undefined;
  whenFailed: () => void = () => undefined;

  /** False when the user thought better of it, or when nothing could be shared. */
  async share({ title, text, url }: BridgeShareData): Promise<boolean> {
    const address = new URL(url, location.href).href;
    try {
      const { Share } = await import('@capacitor/share');
      const { value: canShare } = await Share.canShare();
      if (canShare) {
        await Share.share({ title, text, url: address, dialogTitle: title });
      } else if (await copyText(`${text} ${address}`)) {
        this.whenCopied();
      } else {
        this.whenFailed();
        return false;
      }
      return true;
    } catch (reason) {
      if (!hasThoughtBetter(reason as Error)) this.whenFailed();
      return false;
    }
  }
}
