import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

const usual = () => import('./short-post/submit-weitie-v2.page').then((file) => file.SubmitWeitieV2Page);
const belowKeyboards = () => import('./short-post/submit-weitie-v3.page').then((file) => file.SubmitWeitieV3Page);
const plain = () => import('./short-post/submit-weitie.page').then((file) => file.SubmitWeitiePage);

/** Short posts, long articles and their drafts. */
export const routes: Routes = [
  notYet('addCommunity', 'community.text.specialColumn'),
  { path: 'addWeitie', loadComponent: belowKeyboards },
  { path: 'community/submit-weitie', loadComponent: plain },
  { path: 'community/submit-weitie-v2', loadComponent: usual },
  { path: 'community/submit-weitie-v3', loadComponent: belowKeyboards },
  notYet('community/submit-haowen', 'community.text.specialColumn'),
  notYet('community/submit-haowen-v3', 'community.text.specialColumn'),
  notYet('creator-haowen', 'community.text.specialColumn'),
  notYet('haowen-operation', 'community.text.specialColumn'),
  {
    path: 'tabs/ucenter/my-draft',
    loadComponent: () => import('./my-draft/my-draft.page').then((file) => file.MyDraftPage),
  },
];
