import { signal } from '@angular/core';

/** Goes up with every wish to see the side menu, which itself comes after the first screen. */
export const sideMenuWishes = signal(0);
export const openSideMenu = (): void => sideMenuWishes.update((wishes) => wishes + 1);
