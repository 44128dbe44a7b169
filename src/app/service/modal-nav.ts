import type { Type } from '@angular/core';
import type { CommonService } from './common.service';

export interface ModalNav extends HTMLElement {
  push(page: Type<unknown>, params?: Record<string, unknown>): Promise<boolean>;
  pop(): Promise<boolean>;
  canGoBack(): Promise<boolean>;
}

/** The stack of the dialog in front; none when the page is shown by route. Two such dialogs can be open at once. */
export const topModalNav = (): ModalNav | undefined =>
  [...document.querySelectorAll<ModalNav>('ion-nav#modalNav')].at(-1);

/** The next step of a dialog: pushed onto its stack, or opened by its address where the page has no dialog around it. */
export function openStep(
  common: CommonService,
  page: Type<unknown>,
  params: Record<string, string>,
  address: string,
): void {
  const steps = topModalNav();
  if (steps) void steps.push(page, params);
  else common.gotoDetail(address, params);
}
