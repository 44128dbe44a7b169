import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** People's homes, who follows whom, and one's own profile and account. */
export const routes: Routes = [
  notYet('tabs/ucenter/user-home/:uid', 'plain.title.userHome'),
  notYet('user-center', 'plain.title.userHome'),
  notYet('community-home', 'plain.title.userHome'),
  notYet('tabs/ucenter/edit-userinfo', 'plain.title.editUserinfo'),
  notYet('tabs/ucenter/my-attention-list', 'plain.title.following'),
  notYet('tabs/ucenter/attention-list/:uid', 'plain.title.following'),
  notYet('tabs/ucenter/my-fans', 'plain.title.fans'),
  notYet('tabs/ucenter/fans-list/:uid', 'plain.title.fans'),
  notYet('tabs/ucenter/my-ban-list', 'ucenter.label.blackList'),
  notYet('tabs/ucenter/security-center', 'plain.title.security'),
  notYet('tabs/ucenter/change-phone', 'plain.title.security'),
  notYet('tabs/ucenter/feedback', 'ucenter.label.feedback'),
  notYet('community-setting', 'ucenter.title.communitySetting'),
];
