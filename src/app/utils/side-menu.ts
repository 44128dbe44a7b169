import { signal } from '@angular/core';
import { browserSwipesBack } from './page-transition';

/** Goes up with every wish to see the side menu, which itself comes after the first screen. */
export const sideMenuWishes = signal(0);
export const openSideMenu = (): void => sideMenuWishes.update((wishes) => wishes + 1);

/** A swipe from the edge brings the menu where it can't mean "back". */
export const sideMenuSwipes = signal(!browserSwipesBack);

/** Goes up whenever the menu has opened: its figures are asked for anew. */
export const sideMenuOpenings = signal(0);

/** Says whether it was open. */
export function closeSideMenu(): boolean {
  const menu = document.querySelector<HTMLElement & { close: () => Promise<boolean> }>('ion-menu.show-menu');
  void menu?.close();
  return !!menu;
}
