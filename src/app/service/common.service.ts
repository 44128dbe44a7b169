import { inject, Injectable, type Type } from '@angular/core';
import { storage } from '../utils/storage';
import { getTimeOffset } from '../utils/dates';
import { firstCharacters, wordsOf } from '../utils/plain-text';
import { noteHostView } from '../utils/host-views';
import { hush } from '../utils/one-voice';
import { closeSideMenu } from '../utils/side-menu';
import { isMultiple } from '../utils/utils';
import { CommonDialogs } from './common-dialogs';
import { PageStack, type QueryParams, queryText } from './page-stack';
import { hasHost, judgeDeviceType, sendToHost } from './platform/host-bridge';
import { SharePort } from './platform/share.port';
import { mayLeavePage } from './unsaved-work';

export type { QueryParams };

export interface GotoDetailConfig {
  needlogin?: boolean;
  /**
   * The next three are wishes to a host application. Its bar shows the name above the page. A page with `fullscreen` has
   * the bar of ours instead, with the buttons there, and so has one without a name: the host's bar says nothing.
   */
  fullscreen?: boolean;
  name?: string;
  loading?: boolean;
  /** The path is a complete address that the host opens as it is. */
  fullpath?: boolean;
  /** The page opens in the client also where a host application frames it, as the rooms of a chat do. */
  inside?: boolean;
  /** The page takes the place of the one in front, and of so many below that. */
  instead?: { below: number };
}

export interface GotoBackConfig {
  animationDirection?: 'back' | 'forward';
  /** A host application isn't told: the page above which the client goes on is its own. */
  inside?: boolean;
  /** Where the way leads when no page lies below; else it is the first tab. */
  otherwise?: string;
  /** So many at once, such as the steps of what is done. Those between say nothing. */
  pages?: number;
}

/** What a post can quote; the odd spelling is the server's. */
export type QuoteModule = 'community_article' | 'news_aritcle' | 'qa_question' | 'edu_course' | 'live_arrangement';
export interface QuotableItem {
  id: string;
  title?: string;
  content?: string;
  images?: string[];
  group_list?: { id: string; name: string }[];
}

/** Within this time requests that learn of an expired login speak of the same one. */
const sameMoment = 1000;
const quickTaps = 500;

/** Texts, dialogs, page changes and sharing, whether the client runs by itself or inside a host application. */
@Injectable({ providedIn: 'root' })
export class CommonService extends CommonDialogs {
  private readonly pages = inject(PageStack);
  private readonly sharePort = inject(SharePort);
  private isLoginOpen = false;
  private hostAskedAt = 0;
  private hostView = { url: '', askedAt: 0 };

  readonly judgeDeviceType = judgeDeviceType;
  readonly getTimeOffset = getTimeOffset;
  readonly getStrParams = queryText;

  constructor() {
    super();
    this.sharePort.whenCopied = () => this.openSuccessToast(this.getLangByPath('common.tips.copied'));
    this.sharePort.whenFailed = () => this.openErrToast(this.getLangByPath('common.tips.notShared'));
  }

  gotoDetail(path: string, params: QueryParams | null = null, config: GotoDetailConfig = {}): void {
    const { needlogin, fullscreen = false, name = '', loading = false, fullpath, inside, instead } = config;
    this.closeSideMenu();
    if (needlogin && !storage.read('token')) {
      this.openLoginPage();
      return;
    }
    const url = fullpath ? path : `https://${location.host}/#${path}?${queryText(params)}`;
    const request = { url, params: { title: name }, config: { fullscreen, loading } };
    // A host application can only open views above this one.
    if (!inside && !instead && isMultiple() && hasHost()) {
      // A host application opens a view for each wish, also for the second of two quick taps.
      const isRepeated = url === this.hostView.url && Date.now() - this.hostView.askedAt < quickTaps;
      this.hostView = { url, askedAt: Date.now() };
      if (isRepeated) return;
      if (!fullpath) noteHostView(url, fullscreen || !name);
      sendToHost('gotoDetail', request);
      return;
    }
    void (instead ? this.pages.replace(path, params, instead.below) : this.pages.open(path, params));
  }

  /** Its page opens at once then. What can't be had now is fetched with the page. */
  prepare(path: string): void {
    void this.pages.prepare(path).catch(() => undefined);
  }

  /**
   * Leaves the page, or with a path all pages for that one. A host application closes what it has opened; what the
   * client has opened itself it closes itself.
   */
  gotoBack(path?: string, config: GotoBackConfig = {}): void {
    this.closeSideMenu();
    void this.leavePage(path, config);
  }

  showTab(name: string): void {
    void this.pages.showTab(`/tabs/${name}`);
  }

  /** It lies above all pages, and would hide the one that opens. */
  closeSideMenu(): void {
    closeSideMenu();
  }

  /** One dialog at a time: at start several requests may learn at once that the login has expired. */
  openLoginPage(): void {
    hush();
    if (isMultiple()) {
      const before = this.hostAskedAt;
      this.hostAskedAt = Date.now();
      // A host application opens a view for each wish.
      if (hasHost() && this.hostAskedAt - before < sameMoment) return;
      if (storage.read('URL_PARAMS').phone_number) {
        this.gotoDetail('ucenter/authoriza');
        return;
      }
      if (sendToHost('gotoShowLoginPage', {})) return;
    }
    if (!this.isLoginOpen) void this.openLoginDialog();
  }

  /** Completes with whether it stood open. */
  async closeLoginPage(): Promise<boolean> {
    const isOpen = this.isLoginOpen;
    if (isOpen) await this.closeModal(undefined, undefined, 'login');
    return isOpen;
  }

  filterUrl(path: string): string {
    if (!judgeDeviceType().isIOS) return path;
    return path.includes('submit-weitie-v2')
      ? path.replace('submit-weitie-v2', 'submit-weitie-v3')
      : path.replace('submit-haowen', 'submit-haowen-v3');
  }

  replaceUrl(path: string): string {
    return path.replace('community/submit-haowen', 'creator-haowen');
  }

  share(title: string, content: string, shareUrl: string, nickname: string): void {
    if (!shareUrl) return;
    const data = { title: 'Vantorelle', text: this.shareText(title, content, nickname), url: shareUrl };
    if (!sendToHost('share', data)) void this.sharePort.share(data);
  }

  /** Quotes an item in a new short post. */
  inAppShare(item: QuotableItem, quoteModule: QuoteModule): void {
    const text = wordsOf(item.content ?? '');
    const beginning = firstCharacters(text, 14);
    const title = item.title && item.title !== '0' ? item.title : beginning + (beginning === text ? '' : '...');
    const group = item.group_list?.[0];
    this.openEditor({
      id: item.id,
      title: encodeURIComponent(title),
      quote_module: quoteModule,
      image: encodeURIComponent(item.images?.[0] ?? ''),
      group: group ? JSON.stringify(group) : '',
    });
  }

  inAppShareImg(imageUrl: string): void {
    this.openEditor({ type: 'share-img', shareImg: encodeURIComponent(imageUrl) });
  }

  checkNickname(hadNick: string): void {
    if (hadNick !== '0') return;
    const edit = () => this.gotoDetail('tabs/ucenter/edit-userinfo', null, { needlogin: true });
    this.alert(
      this.getLangByPath('ucenter.tips.noNickname'),
      [
        { text: this.getLangByPath('common.button.cancel'), role: 'cancel', cssClass: 'alert-role-cancel' },
        { text: this.getLangByPath('ucenter.button.goThere'), cssClass: 'alert-role-confirm', handler: edit },
      ],
      {
        header: this.getLangByPath('chat.text.hint'),
        cssClass: 'doban-popover-alert',
      },
    );
  }

  /** Before what can't be undone: the way out is the coloured one. */
  openLastWarning(message: string, confirmed: () => void): void {
    this.alert(
      message,
      [
        { text: this.getLangByPath('common.button.cancel'), role: 'cancel', cssClass: 'alert-role-delete' },
        { text: this.getLangByPath('common.button.defind'), handler: confirmed },
      ],
      { header: this.getLangByPath('modal.tips.pleaseConfirm'), cssClass: 'doban-popover-alert' },
    );
  }

  checkStr(value: string | null | undefined): string {
    return !value || value === 'undefined' ? '' : value;
  }

  splitArray<Item>(list: Item[], size: number): Item[][] {
    return Array.from({ length: Math.ceil(list.length / size) }, (_, slice) =>
      list.slice(slice * size, (slice + 1) * size),
    );
  }

  /** Some hosts count on this name; opening windows is not the client's business. */
  openWindowByURL(_address: string): void {}

  private openEditor(query: QueryParams): void {
    this.gotoDetail('community/submit-weitie-v2', query, { needlogin: true, fullscreen: true });
  }

  private async openLoginDialog(): Promise<void> {
    this.isLoginOpen = true;
    try {
      const [{ BaseModalPage }, { LoginPage }] = await Promise.all([
        import('../modal/base-modal/base-modal.page'),
        import('../main/account/login/login.page'),
      ]);
      const componentProps = { rootPage: LoginPage as Type<unknown>, rootParams: null };
      await this.openModal({ component: BaseModalPage, componentProps, id: 'login' }, () => (this.isLoginOpen = false));
    } catch (reason) {
      this.isLoginOpen = false;
      throw reason;
    }
  }

  private async leavePage(path?: string, config: GotoBackConfig = {}): Promise<void> {
    const { inside, animationDirection = 'back', otherwise = '/tabs/home', pages } = config;
    if (!path && (await this.pages.close(pages))) return;
    const isOfHost = isMultiple() && !inside && hasHost();
    if (!isOfHost) await this.pages.begin(path ?? otherwise, animationDirection);
    else if (await mayLeavePage()) sendToHost('gotoBack', {});
  }

  private shareText(title: string, content: string, nickname: string): string {
    if (title && title !== '0') return title;
    const beginning = firstCharacters(wordsOf(content), 12);
    if (beginning) return beginning;
    const own = storage.read('userinfo')?.nickname;
    const text = (key: string, builtIn: string) => {
      const translation = this.getLangByPath(key);
      return translation && translation !== key ? translation : builtIn;
    };
    return own
      ? text('modal.label.come_from', '来自') + own + text('modal.label.sharing', '的分享')
      : nickname + text('modal.label.post', '的帖子');
  }
}
