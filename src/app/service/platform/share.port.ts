import { Injectable } from '@angular/core';
import type { BridgeShareData } from './host-bridge';

/** The system's share sheet, native or the browser's; without one the address goes to the clipboard. */
@Injectable({ providedIn: 'root' })
export class SharePort {
  async share(data: BridgeShareData): Promise<void> {
    const { Share } = await import('@capacitor/share');
    const { value: canShare } = await Share.canShare();
    try {
      if (canShare) await Share.share({ ...data, dialogTitle: data.title });
      else await navigator.clipboard.writeText(`${data.text} ${data.url}`);
    } catch (reason) {
      console.log('not shared', reason);
    }
  }
}
