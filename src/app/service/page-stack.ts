import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router, type Routes } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, firstValueFrom } from 'rxjs';
import { opensAbove, ownWayBack } from './unsaved-work';

export type QueryParams = Record<string, string | number | boolean>;

/** "name=value" pairs as they are: a host application takes them unencoded. */
export const queryText = (params: QueryParams | null): string =>
  Object.entries(params ?? {})
    .filter(([name]) => name)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');

/** Of the router's events: nobody is on his way any more. */
export const isArrival = (event: unknown): boolean =>
  [NavigationEnd, NavigationCancel, NavigationError].some((end) => event instanceof end);

/** The pages that lie above one another. `CommonService` is the way to it for all who open and leave pages. */
@Injectable({ providedIn: 'root' })
export class PageStack {
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  /** How often each path was opened, see `versionOf`. */
  private readonly openings = new Map<string, number>();
  /** The page that is on its way to the screen. */
  private coming = '';

  /** A second tap on the way to a page must not open it twice, nor does a page open itself once more. */
  async open(path: string, params: QueryParams | null, replaceUrl = false): Promise<void> {
    const address = `/${path.replace(/^\/|\/$/g, '')}`;
    const page = `${address}?${queryText(params)}`;
    if (page === this.coming || page === pageInFront()) return;
    this.coming = page;
    const state = { [opensAbove]: !replaceUrl || isOpenedAbove() };
    const options = { info: opensAbove, state, replaceUrl, ...(params && { queryParams: params }) };
    try {
      await this.nav.navigateForward(address + this.versionOf(address), options);
    } finally {
      if (this.coming === page) this.coming = '';
    }
  }

  /** In the place of the page in front, and of so many below it. */
  async replace(path: string, params: QueryParams | null, below: number): Promise<void> {
    for (let left = below; left > 0; left--) await this.goBack({ isAnimated: false });
    await this.open(path, params, true);
  }

  /** Fetches the code of a page that is likely to be opened next. */
  async prepare(path: string): Promise<void> {
    const areas = this.router.config.find(({ loadChildren }) => loadChildren);
    const routes = (await areas?.loadChildren?.()) as Routes | undefined;
    await routes?.find((route) => route.path === path)?.loadComponent?.();
  }

  /** False when the client has opened no page below this one. */
  async close(pages = 1): Promise<boolean> {
    if (!isOpenedAbove()) return this.nav.pop();
    if (!ownWayBack.isGoing) await this.goBack({ pages });
    return true;
  }

  /** Closes all pages for this one. */
  async begin(path: string, animationDirection?: 'back' | 'forward'): Promise<void> {
    await this.nav.navigateRoot(
      path,
      animationDirection ? { animated: true, animationDirection } : { animated: false },
    );
  }

  /**
   * In the place of the tab before, so that "back" leads past all tabs: on the way to another one it would close the page
   * of this one. So would the toolkit, if the router itself replaced the entry of the history.
   */
  async showTab(path: string): Promise<void> {
    if (isDoubled()) await this.leaveDouble();
    const isShown = await this.nav.navigateRoot(path, { animated: false, skipLocationChange: true });
    if (isShown) this.location.replaceState(path, '', history.state);
  }

  /** A task later the router has seen that this way back changes nothing. */
  private leaveDouble(): Promise<void> {
    return new Promise((resolve) => {
      addEventListener('popstate', () => setTimeout(resolve), { once: true });
      this.location.back();
    });
  }

  /**
   * By the browser's history: the toolkit would add an entry to it, and the browser's own "back" would then lead to the
   * page that was just left. A second tap on the way would leave two pages, or the client.
   */
  private async goBack({ isAnimated = true, pages = 1 }): Promise<void> {
    ownWayBack.isGoing = true;
    this.nav.setDirection('back', isAnimated, 'back');
    this.location.historyGo(-pages);
    await firstValueFrom(this.router.events.pipe(filter(isArrival)));
    ownWayBack.isGoing = false;
  }

  /**
   * The router keeps pages by path alone: a path that is open already would bring back the page below, and close all
   * that lie above it. A matrix parameter makes each opening a path of its own. The tabs are there once.
   */
  private versionOf(address: string): string {
    const [, shown = '', version = '1'] = /^#([^;?]*)(?:;v=(\d+))?/.exec(location.hash) ?? [];
    // The client may have started on this page, or the browser may have led to it.
    this.openings.set(shown, Math.max(this.openings.get(shown) ?? 0, Number(version)));
    const count = (this.openings.get(address) ?? 0) + 1;
    this.openings.set(address, count);
    return count === 1 || /^\/tabs\/\w+$/.test(address) ? '' : `;v=${count}`;
  }
}

/** Whether the client has opened the page in front, and there is one below it. */
const isOpenedAbove = (): boolean => !!(history.state as Record<string, unknown> | null)?.[opensAbove];

/** Whether a dialog has doubled the entry of the first page, see `keepFirstPage`. */
const isDoubled = (): boolean => !!(history.state as Record<string, unknown> | null)?.['isDoubled'];

function pageInFront(): string {
  const [address = '', query = ''] = location.hash.slice(1).split('?');
  return `${address.split(';')[0]}?${queryText(Object.fromEntries(new URLSearchParams(query)))}`;
}
