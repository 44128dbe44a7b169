import { Injectable } from '@angular/core';
import type { DeviceInfo } from '../../utils/records';
import { isSystemDark } from '../theme';

/** What the native shell knows of the device; in a browser the id is a random one of this browser. */
@Injectable({ providedIn: 'root' })
export class DevicePort {
  async info(): Promise<DeviceInfo> {
    const { Device } = await import('@capacitor/device');
    const [{ identifier }, { model, operatingSystem, osVersion }] = await Promise.all([
      // In a browser without room for it there is none.
      Device.getId().catch(() => ({ identifier: '' })),
      Device.getInfo(),
    ]);
    return { uuid: identifier, modal: model, os: operatingSystem.toLowerCase(), version: osVersion };
  }

  readonly isDarkMode = isSystemDark;

  /** False where an app can't close itself. */
  async exit(): Promise<boolean> {
    const { Capacitor } = await import('@capacitor/core');
    if (Capacitor.getPlatform() === 'android') {
      const { App } = await import('@capacitor/app');
      await App.exitApp();
      return true;
    }
    if (Capacitor.getPlatform() === 'ios') return false;
    window.close();
    return window.closed;
  }
}
