import type { Route } from '@angular/router';

/** The address of a page that the client doesn't have yet; it says so, under this title. The page replaces the line. */
export const notYet = (path: string, title: string): Route => ({
  path,
  loadComponent: () => import('./plain.page').then((file) => file.PlainPage),
  data: { title },
});
