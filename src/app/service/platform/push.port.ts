import { Injectable } from '@angular/core';
import type { JPushPlugin } from 'capacitor-plugin-jpush';
import { storage } from '../../utils/storage';

/** What the push service offers to the client. */
export interface PushService {
  start(): Promise<void>;
  registrationId(): Promise<string>;
  setAlias(sequence: number, alias: string): Promise<void>;
  deleteAlias(sequence: number): Promise<void>;
  setTags(sequence: number, tags: readonly string[]): Promise<void>;
  /** Number on the app's icon. */
  setBadge(count: number): Promise<void>;
}

/** The event with which a tapped notification reaches the document. */
export const openNotification = 'jpush.openNotification';

/**
 * A browser has no push service, but an id of its own that it keeps. A tap is raised with
 * `document.dispatchEvent(new CustomEvent('jpush.openNotification', { detail: { module: 'wchat_message' } }))`.
 */
class BrowserPush implements PushService {
  start = () => Promise.resolve();
  setAlias = () => Promise.resolve();
  deleteAlias = () => Promise.resolve();
  setTags = () => Promise.resolve();

  registrationId(): Promise<string> {
    return Promise.resolve(storage.read('jpush_registration_id') || crypto.randomUUID());
  }

  async setBadge(count: number): Promise<void> {
    if ('setAppBadge' in navigator) await navigator.setAppBadge(count).catch(() => undefined);
  }
}

class NativePush implements PushService {
  constructor(private readonly plugin: JPushPlugin) {}

  async start(): Promise<void> {
    // Before the service starts: it tells at once of the tap that has started the app.
    await this.plugin.addListener('notificationOpened', ({ rawData }) => {
      document.dispatchEvent(new CustomEvent(openNotification, { detail: rawData['extra'] as unknown }));
    });
    await this.plugin.setDebugMode(true);
    await this.plugin.startJPush();
    await this.askForPermission();
  }

  /** Newer phones show nothing without it. Who has refused is not asked again. */
  private async askForPermission(): Promise<void> {
    const { permission } = await this.plugin.checkPermissions();
    if (permission === 'prompt') await this.plugin.requestPermissions();
  }

  async registrationId(): Promise<string> {
    return (await this.plugin.getRegistrationID()).registrationId;
  }

  setAlias(sequence: number, alias: string): Promise<void> {
    return this.plugin.setAlias({ sequence, alias });
  }

  deleteAlias(sequence: number): Promise<void> {
    return this.plugin.deleteAlias({ sequence });
  }

  async setTags(_sequence: number, tags: readonly string[]): Promise<void> {
    await this.plugin.cleanTags();
    if (tags.length) await this.plugin.addTags({ tags: [...tags] });
  }

  setBadge(badge: number): Promise<void> {
    return this.plugin.setBadgeNumber({ badge });
  }
}

@Injectable({ providedIn: 'root' })
export class PushPort {
  private service?: Promise<PushService>;

  get(): Promise<PushService> {
    this.service ??= this.load();
    // What didn't arrive on a lost line is asked for again.
    this.service.catch(() => (this.service = undefined));
    return this.service;
  }

  private async load(): Promise<PushService> {
    const { Capacitor } = await import('@capacitor/core');
    if (!Capacitor.isNativePlatform()) return new BrowserPush();
    const { JPush } = await import('capacitor-plugin-jpush');
    return new NativePush(JPush);
  }
}
