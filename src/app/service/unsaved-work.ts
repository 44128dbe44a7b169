import { Location } from '@angular/common';
import { DestroyRef, ElementRef, inject } from '@angular/core';
import { ActivatedRoute, type CanDeactivateFn, Router } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { browserSwipesBack, pagesSwipeBack } from '../utils/page-transition';
import { closeSideMenu, sideMenuSwipes } from '../utils/side-menu';
import type { CommonService } from './common.service';
import type { ModalNav } from './modal-nav';

/** A page that can hold half-written work. */
export interface HoldsWork {
  /** True when nothing would be lost, or when the reader wants to leave all the same: this is the place to ask him. */
  mayLeave(): boolean | Promise<boolean>;
}

/** What `gotoDetail` says to the router: the page in front stays alive under the next one. */
export const opensAbove = 'above';

interface Dialog extends HTMLElement {
  backdropDismiss: boolean;
  dismiss: (data?: unknown, role?: string) => Promise<boolean>;
}

const dialogs = 'ion-modal:not(.overlay-hidden), ion-popover:not(.overlay-hidden), ion-alert:not(.overlay-hidden)';
/** What the toolkit makes of the component in a dialog. */
const content = '.ion-page, .popover-viewport';
/** Cards over a page, see `app-layer`: they lie below all dialogs. */
const layers = 'app-layer';
/**
 * What stands in the keyboard's place, see `appPanel`. A way back in the page itself doesn't mean it, nor one from a page
 * that has just opened above.
 */
const panels = '[data-panel]:not(.ion-page-hidden *, .ion-page:has(~ .ion-page) *)';
const asked = new WeakMap<HoldsWork, Promise<boolean>>();
/** Has asked and may go, in the moment until it does. */
let leaving: HoldsWork | undefined;
let pageInFront: HoldsWork | undefined;

/** Whoever goes back again while he is asked gets no second question. */
const ask = (page: HoldsWork): Promise<boolean> => asked.get(page) ?? remember(page, Promise.resolve(page.mayLeave()));

function remember(page: HoldsWork, answer: Promise<boolean>): Promise<boolean> {
  const whole = answer.finally(() => asked.delete(page));
  asked.set(page, whole);
  return whole;
}

const guard: CanDeactivateFn<HoldsWork | null> = (page) => {
  const { extras, trigger } = inject(Router).currentNavigation() ?? {};
  if (!page || page === leaving || extras?.info === opensAbove) return true;
  return trigger === 'popstate' ? refuseAndAsk(page, inject(Location)) : ask(page);
};

/**
 * The browser has gone back already: until the reader has answered, his next "back" would leave the client. So it is
 * refused, which brings the browser forward again, and repeated when he wants to leave.
 */
function refuseAndAsk(page: HoldsWork, location: Location): boolean {
  if (!ownWayBack.isGoing && leaveFrontDialog()) return false;
  const answer = asked.get(page) ?? page.mayLeave();
  if (typeof answer === 'boolean') return answer;
  const before = location.path();
  const isForward = new Promise<void>((resolve) => {
    const moves = location.subscribe(() => {
      // A busy phone may tell of the way back only now, a second time.
      if (location.path() === before) return;
      moves.unsubscribe();
      // The router hears of it a task later. After the next way back it would take it for a new way forward.
      setTimeout(resolve);
    });
  });
  void Promise.all([remember(page, answer), isForward]).then(([mayLeave]) => {
    if (!mayLeave) return;
    leaving = page;
    location.back();
  });
  return false;
}

/** The stack of a dialog that stands on a step after its first one. */
function stepsOf(dialog: Dialog): ModalNav | undefined {
  const steps = dialog.querySelector<ModalNav>('ion-nav#modalNav');
  return steps && steps.childElementCount > 1 ? steps : undefined;
}

/**
 * "Back" leaves what lies above the page first, as the phone's own button does: one step of a dialog that has several,
 * or else the dialog. Says "step" as long as something still lies above the page.
 */
export function leaveFrontDialog(): 'step' | 'dialog' | undefined {
  const open = [...document.querySelectorAll<Dialog>(dialogs)];
  const front = open.at(-1);
  const steps = front && stepsOf(front);
  if (steps) {
    void steps.pop();
    return 'step';
  }
  if (front?.backdropDismiss) void front.dismiss(undefined, 'backdrop');
  // What a tap beside it doesn't close may know its own way out.
  else front?.querySelector(content)?.dispatchEvent(new Event('dismissed'));
  const below = ownWayBack.isGoing ? layers : `${layers}, ${panels}`;
  const layer = front ? undefined : [...document.querySelectorAll(below)].at(-1);
  layer?.dispatchEvent(new Event('dismissed'));
  if (open.length > 1) return 'step';
  return front || layer || closeSideMenu() ? 'dialog' : undefined;
}

/** How many things lie above the page that the reader is busy with. */
export const dialogsInFront = (): number => document.querySelectorAll(`${dialogs}, ${layers}`).length;
export const hasDialogInFront = (): boolean => !!dialogsInFront();

/** True while the client itself goes back: whatever lies above the page is on its way out then. */
export const ownWayBack = { isGoing: false };

/** The browser's "back" closes a dialog, not the page below it. For every page that keeps no work. */
export const dialogsFirst: CanDeactivateFn<unknown> = () =>
  inject(Router).currentNavigation()?.trigger !== 'popstate' || ownWayBack.isGoing || !leaveFrontDialog();

/** For what leaves a page without the router. */
export const mayLeavePage = (): Promise<boolean> => (pageInFront ? ask(pageInFront) : Promise.resolve(true));

/**
 * In the constructor of a page: `keepsWork(this)`. Whatever would close the page then asks its `mayLeave` first: the
 * way back in its bar, `gotoBack`, the phone's and the browser's back button. Pages that open above it ask nothing.
 */
export function keepsWork(page: HoldsWork): void {
  const route = inject(ActivatedRoute).snapshot.routeConfig;
  if (!route) return;
  route.canDeactivate = [guard];
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const outlet = inject(IonRouterOutlet);
  const isInFront = (isSo: boolean) => () => {
    if (!isSo && pageInFront !== page) return;
    pageInFront = isSo ? page : undefined;
    // A refused swipe would leave the page below on the screen.
    outlet.swipeGesture = !isSo && pagesSwipeBack;
    sideMenuSwipes.set(!isSo && !browserSwipesBack);
  };
  // Not before it stands: the finger that swipes the page above away is still moving.
  element.addEventListener('ionViewDidEnter', isInFront(true));
  element.addEventListener('ionViewWillLeave', isInFront(false));
  inject(DestroyRef).onDestroy(isInFront(false));
}

/** For `mayLeave`: says what would be lost, as a key, and completes with whether the reader leaves all the same. */
export function asksToLeave(common: CommonService, message: string): Promise<boolean> {
  const text = (key: string) => common.getLangByPath(key);
  return new Promise((resolve) =>
    common.openConfirm(
      text(message),
      () => resolve(true),
      () => resolve(false),
      text('common.button.cancel'),
      text('community.group.button.leave_creation'),
      text('modal.tips.pleaseConfirm'),
    ),
  );
}
