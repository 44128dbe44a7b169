import { Injectable } from '@angular/core';
import type { BridgeShareData } from './host-bridge';

/** The system's share sheet, native or the browser's; without one the address goes to the clipboard. */
@Injectable({ providedIn: 'root' })
export class SharePort {
  /** Tells the user that there is something to paste. */
  whenCopied: () => void = () => undefined;

  /** False when the user thought better of it, or when nothing could be shared. */
  async share(data: BridgeShareData): Promise<boolean> {
    const { Share } = await import('@capacitor/share');
    const { value: canShare } = await Share.canShare();
    try {
      if (canShare) {
        await Share.share({ ...data, dialogTitle: data.title });
      } else {
        await navigator.clipboard.writeText(`${data.text} ${data.url}`);
        this.whenCopied();
      }
      return true;
    } catch (reason) {
      console.log('not shared', reason);
      return false;
    }
  }
}
