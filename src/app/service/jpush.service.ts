/*
 * Connects the device's push service with the rest of the client. `init` starts it, listens for
 * language changes and taps, and begins asking for a registration id; each round without one
 * schedules the next. The stored `jpush_tags` decide whether a round still has to set the first
 * tags and whether a language change is passed on. Calls to the port go through one wrapper that
 * turns failures into `undefined`, so callers needn't catch anything.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { storage } from '../utils/storage';
import { CommonService, type GotoDetailConfig, type QueryParams } from './common.service';
import { goesToPages } from './goes-to-pages';
import { judgeDeviceType } from './platform/host-bridge';
import { openNotification, PushPort, type PushService } from './platform/push.port';

/** The data of a tapped notification. */
export interface PushPayload {
  module?: string;
  article_id?: string;
  aid?: string;
  arrangement_id?: string;
  group_id?: string;
}
/** Android wraps the payload, iOS hands it over as it is. */
type Tap = (PushPayload & { extras?: PushPayload }) | null;
type Target = [path: string, query: QueryParams | null, config: GotoDetailConfig];

const askAgainAfter = 1000;
const tagAfterLanguageChange = 3000;

/** Push notifications: this device's registration, the user as alias, the language as tag, and what a tap opens. */
@Injectable({ providedIn: 'root' })
export class JpushService {
  private readonly push = inject(PushPort);
  private readonly common = inject(CommonService);
  private readonly gotoDetail = goesToPages();
  private readonly translate = inject(TranslateService);
  /**
   * Alias and tag calls share this count. It rises inside the callback, once the port has been
   * had, so numbers follow the order in which calls are made.
   */
  private sequence = 0;
  /**
   * Keeps a second `init` from adding another tap listener, which would open the page twice.
   */
  private isOpenNotification = false;

  init(): void {
    void this.withPush((push) => push.start());
    this.translate.onLangChange.subscribe(({ lang }) => {
      // Before any tags are stored nothing is sent from here: `register` sets the first ones
      // itself.
      if (storage.has('jpush_tags')) setTimeout(() => this.setTags([lang]), tagAfterLanguageChange);
    });
    this.getRegistrationID();
    if (!this.isOpenNotification)
      document.addEventListener(openNotification, (event) => this.onTap(event as CustomEvent<Tap>));
    this.isOpenNotification = true;
  }

  /** Asks every second until the push service has an id. */
  getRegistrationID(): void {
    // A single timer instead of an interval: the next question is scheduled only after the last
    // one was answered, so slow answers don't pile up.
    setTimeout(() => void this.register(), askAgainAfter);
  }

  setAlias(): void {
    const uid = storage.read('userinfo')?.uid;
    if (uid) void this.withPush((push) => push.setAlias(++this.sequence, uid));
  }

  deleteAlias(): void {
    void this.withPush((push) => push.deleteAlias(++this.sequence));
  }

  setTags(tags: readonly string[] = []): void {
    // Stored before the port is asked, so the key is there even if the push service fails.
    storage.write('jpush_tags', tags);
    void this.withPush((push) => push.setTags(++this.sequence, tags));
  }

  private async register(): Promise<void> {
    // A failure gives `undefined` and counts like an empty id: '' is stored and another round
    // follows.
    const id = (await this.withPush((push) => push.registrationId())) ?? '';
    storage.write('jpush_registration_id', id);
    if (!id) this.getRegistrationID();
    else if (storage.read('userinfo')) this.setAlias();
    const { lang } = storage.read('setting');
    // Runs in rounds without an id too; the key written by `setTags` keeps later rounds from
    // repeating it.
    if (!storage.has('jpush_tags') && lang) this.setTags([lang]);
    this.clearBadge();
  }

  private onTap({ detail }: CustomEvent<Tap>): void {
    // Stands before the token check, so the badge is cleared for a signed-out user as well.
    if (judgeDeviceType().isIOS) this.clearBadge();
    if (!storage.read('token')) return;
    // Without `extras` the detail itself is the payload; a null detail becomes {}, which has no
    // module and so opens nothing.
    const target = this.targetOf(detail?.extras ?? detail ?? {});
    if (target) this.gotoDetail(...target);
  }

  private targetOf(payload: PushPayload): Target | undefined {
    const fullscreen = { needlogin: true, fullscreen: true };
    switch (payload.module) {
      case 'send_article_at_me':
      case 'reply_my_article':
      case 'reply_my_reply':
      case 'company_announcement':
        return ['ucenter/message', { needback: '1' }, fullscreen];
      case 'wchat_message':
        return ['chat', { isNewWebView: true, needback: '1' }, fullscreen];
      case 'news_article':
        // With `article_id` '3' this gives tabs/news/detail/3.
        return [
          `tabs/news/detail/${payload.article_id}`,
          null,
          { name: this.common.getLangByPath('common.pageTitle.detail') },
        ];
      case 'reward_select_my_reply':
        return [`community/detail/${payload.aid}`, null, { name: '详情' }];
      case 'live_arrangement_notice':
        return [`education/live/detail/${payload.arrangement_id}`, null, { name: '详情' }];
      case 'group_join_apply_add':
        return [
          '/group-audit',
          { groupId: payload.group_id ?? '', create_uid: storage.read('userinfo')?.uid ?? '' },
          { needlogin: false, fullscreen: true },
        ];
      default:
        return undefined;
    }
  }

  private clearBadge(): void {
    void this.withPush((push) => push.setBadge(0));
  }

  /** A push service that fails is nothing the user can mend. */
  private async withPush<Result>(use: (push: PushService) => Promise<Result>): Promise<Result | undefined> {
    try {
      // The `await` before `use` matters: a bare `return` would let a rejection pass by this
      // catch.
      return await use(await this.push.get());
    } catch (reason) {
      console.log('push', reason);
      return undefined;
    }
  }
}
