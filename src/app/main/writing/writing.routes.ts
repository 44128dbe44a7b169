import type { Routes } from '@angular/router';

const usual = () => import('./short-post/submit-weitie-v2.page').then((file) => file.SubmitWeitieV2Page);
const belowKeyboards = () => import('./short-post/submit-weitie-v3.page').then((file) => file.SubmitWeitieV3Page);
const plain = () => import('./short-post/submit-weitie.page').then((file) => file.SubmitWeitiePage);

const article = () => import('./long-article/submit-haowen.page').then((file) => file.SubmitHaowenPage);

/** Short posts, long articles and their drafts. */
export const routes: Routes = [
  {
    path: 'addCommunity',
    loadComponent: () => import('./long-article/submit-haowen-v2.page').then((file) => file.SubmitHaowenV2Page),
  },
  { path: 'addWeitie', loadComponent: belowKeyboards },
  { path: 'community/submit-weitie', loadComponent: plain },
  { path: 'community/submit-weitie-v2', loadComponent: usual },
  { path: 'community/submit-weitie-v3', loadComponent: belowKeyboards },
  { path: 'community/submit-haowen', loadComponent: article },
  {
    path: 'community/submit-haowen-v3',
    loadComponent: () => import('./long-article/submit-haowen-v3.page').then((file) => file.SubmitHaowenV3Page),
  },
  { path: 'creator-haowen', loadComponent: article },
  {
    path: 'haowen-operation',
    loadComponent: () => import('./long-article/haowen-operation.page').then((file) => file.HaowenOperationPage),
  },
  {
    path: 'tabs/ucenter/my-draft',
    loadComponent: () => import('./my-draft/my-draft.page').then((file) => file.MyDraftPage),
  },
];
