import { inject } from '@angular/core';
import { RedirectCommand, Router, type Routes } from '@angular/router';
import { HomePage } from './main/home/home/home.page';
import { LostPage } from './main/home/lost/lost.page';
import { TabsPage } from './main/home/tabs/tabs.page';
import { allTexts } from './utils/all-texts';
import { afterFirstScreen } from './utils/first-screen';
import { dialogsFirst } from './service/unsaved-work';
import { nextTask } from './utils/next-task';

/** Pages beyond the tabs show texts that the start doesn't bring. */
const areas = () => Promise.all([import('./areas.routes'), allTexts]).then(([file]) => file.routes);
// What a reader opens first of all is on the phone before he taps.
void afterFirstScreen().then(() =>
  Promise.all([
    areas(),
    import('./main/community/detail/detail.page'),
    import('./main/people/user-home/user-home.page'),
    import('./main/people/ucenter/ucenter.page'),
    educationTab(),
  ]),
);

const ownTab = () => import('./main/people/ucenter/ucenter.page').then((file) => file.UcenterPage);
const educationTab = () => import('./main/education/tab/education.page').then((file) => file.EducationPage);
const rankingTab = () => import('./main/trading/ranking/ranking.page').then((file) => file.RankingPage);

/**
 * The first page has none below it to which a lost line could leave the reader. Where that page fails as well, another
 * try would fail without end.
 */
export const showLostPage = (): RedirectCommand | undefined => {
  const router = inject(Router);
  const isLost = String(router.currentNavigation()?.extractedUrl) === '/lost';
  if (router.navigated || isLost) return undefined;
  return new RedirectCommand(router.parseUrl('/lost'), { skipLocationChange: true });
};

/**
 * The tabs. Every other page stands in `areas.routes.ts`, also when its address begins with "tabs/": a page under the
 * tab shell would join that tab's own stack, and "back" would lead to the tab.
 * The first screen comes with the client itself: a chunk for each of its pages would be one more way to the server.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'tabs/home' },
  { path: 'home', pathMatch: 'full', redirectTo: 'tabs/home' },
  { path: 'education', pathMatch: 'full', redirectTo: 'tabs/education' },
  { path: 'tabs', pathMatch: 'full', redirectTo: 'tabs/home' },
  {
    path: 'tabs',
    // Here already, but built in a task of its own: the router has worked long enough.
    loadComponent: () => nextTask().then(() => TabsPage),
    children: [
      { path: 'home', component: HomePage },
      { path: 'education', loadComponent: educationTab },
      { path: 'ranking', loadComponent: rankingTab },
      { path: 'ucenter', loadComponent: ownTab },
    ].map((tab) => ({ ...tab, canDeactivate: [dialogsFirst] })),
  },
  { path: 'lost', component: LostPage },
  { path: '', loadChildren: areas },
];
