import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Short posts, long articles and their drafts. */
export const routes: Routes = [
  notYet('addCommunity', 'community.text.specialColumn'),
  notYet('addWeitie', 'community.text.microPost'),
  notYet('community/submit-weitie', 'community.text.microPost'),
  notYet('community/submit-weitie-v2', 'community.text.microPost'),
  notYet('community/submit-weitie-v3', 'community.text.microPost'),
  notYet('community/submit-haowen', 'community.text.specialColumn'),
  notYet('community/submit-haowen-v3', 'community.text.specialColumn'),
  notYet('creator-haowen', 'community.text.specialColumn'),
  notYet('haowen-operation', 'community.text.specialColumn'),
  notYet('tabs/ucenter/my-draft', 'ucenter.my-draft.title'),
];
