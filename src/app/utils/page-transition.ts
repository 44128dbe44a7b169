import type { AnimationBuilder } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

const animations = new AnimationController();
const duration = 240;
const easing = 'cubic-bezier(.2,.7,.2,1)';
const behind = 'translateX(-30%)';
const beside = 'translateX(100%)';
const inPlace = 'translateX(0)';

/** Browsers on Apple's devices go back by a swipe of their own; web views of apps don't, and name no Safari. */
export const browserSwipesBack = /(Version|CriOS|FxiOS|EdgiOS)\/\S+ .*Safari\//.test(navigator.userAgent);

/**
 * In an app the pages themselves follow the finger. That way back isn't the browser's: in a browser its own "back" would
 * then open the page that was just left.
 */
export const pagesSwipeBack = /; wv\)/.test(navigator.userAgent) || !/(Safari|Firefox)\//.test(navigator.userAgent);

/** When the browser itself has last moved from one page to another. */
let movedAt = -Infinity;
addEventListener('popstate', ({ hasUAVisualTransition = browserSwipesBack }: Partial<PopStateEvent>) => {
  if (hasUAVisualTransition) movedAt = performance.now();
});
const hasJustMoved = () => performance.now() - movedAt < 500;

/**
 * Pages slide over one another as wholes. The toolkit's own transition moves the parts of every toolbar by themselves
 * and takes twice the time.
 */
export const pageTransition: AnimationBuilder = (_outlet: unknown, options: Transition) => {
  const { enteringEl, leavingEl, direction } = options;
  const isBack = direction === 'back';
  const entering = animations.create().addElement(enteringEl).beforeRemoveClass('ion-page-invisible');
  const leaving = animations.create();
  const both = animations
    .create()
    .addAnimation([entering, leaving])
    .duration(hasJustMoved() ? 0 : (options.duration ?? duration))
    .easing(easing);
  const top = isBack ? leaving : entering;
  const under = isBack ? entering : leaving;
  if (leavingEl) leaving.addElement(leavingEl);
  const [from, to] = isBack ? [inPlace, beside] : [beside, inPlace];
  // For a moment after the movement both pages stand in the same place: the one that has come must be above.
  top
    .beforeStyles({ 'z-index': '101' })
    .afterClearStyles(isBack ? ['z-index', 'transform'] : ['transform'])
    .fromTo('transform', from, to);
  under.afterClearStyles(['transform']);
  if (isBack || leavingEl) under.fromTo('transform', isBack ? behind : inPlace, isBack ? inPlace : behind);
  return both.onFinish((place) => !place && leavingEl && staysAfterAll(leavingEl, enteringEl));
};

/** A finger has taken its swipe back. The toolkit has told both pages that it begins, and tells neither that it's over. */
function staysAfterAll(page: HTMLElement, below: HTMLElement): void {
  const tell = (element: HTMLElement, ...events: string[]) =>
    events.forEach((event) => element.dispatchEvent(new CustomEvent(event)));
  tell(below, 'ionViewWillLeave', 'ionViewDidLeave');
  tell(page, 'ionViewWillEnter', 'ionViewDidEnter');
}

interface Transition {
  enteringEl: HTMLElement;
  leavingEl?: HTMLElement;
  direction?: 'forward' | 'back';
  duration?: number;
}
