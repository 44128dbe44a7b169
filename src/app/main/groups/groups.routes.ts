import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Circles: finding, joining and running them. */
export const routes: Routes = [
  {
    path: 'group-home',
    loadComponent: () => import('./group-home/group-home.page').then((file) => file.GroupHomePage),
  },
  {
    path: 'group-panel',
    loadComponent: () => import('./group-panel/group-panel.page').then((file) => file.GroupPanelPage),
  },
  {
    path: 'group-detail-new',
    loadComponent: () => import('./group-detail-new/group-detail-new.page').then((file) => file.GroupDetailNewPage),
  },
  {
    path: 'group-detail/:id',
    loadComponent: () => import('./group-detail/group-detail.page').then((file) => file.GroupDetailPage),
  },
  {
    path: 'group-search/:id',
    loadComponent: () => import('./group-search/group-article-search.page').then((file) => file.GroupArticleSearchPage),
  },
  {
    path: 'group-introduction/:id',
    loadComponent: () =>
      import('./group-introduction/group-introduction.page').then((file) => file.GroupIntroductionPage),
  },
  {
    path: 'payment/pay-to-join-group/:id',
    loadComponent: () => import('./pay-to-join-group/pay-to-join-group.page').then((file) => file.PayToJoinGroupPage),
  },
  {
    path: 'refund-conditions',
    loadComponent: () => import('./refund-conditions/refund-conditions.page').then((file) => file.RefundConditionsPage),
  },
  {
    path: 'group-notes',
    loadComponent: () => import('./placeholders/group-notes.page').then((file) => file.GroupNotesPage),
  },
  {
    path: 'sign-up-list',
    loadComponent: () => import('./placeholders/sign-up-list.page').then((file) => file.SignUpListPage),
  },
  {
    path: 'quit-list',
    loadComponent: () => import('./placeholders/quit-list.page').then((file) => file.QuitListPage),
  },

  notYet('group-information/:id', 'plain.title.groupSetting'),
  notYet('group-setting/:id', 'plain.title.groupSetting'),
  notYet('group-audit', 'plain.title.groupAudit'),
  notYet('group-create-index', 'plain.title.groupCreate'),
  notYet('group-create-type', 'plain.title.groupCreate'),
  notYet('group-create-info', 'plain.title.groupCreate'),
  notYet('member-management', 'plain.title.groupMembers'),
  notYet('member-management/search/:id', 'plain.title.groupMembers'),
  notYet('content-management', 'plain.title.groupContent'),
  notYet('content-management/search', 'plain.title.groupContent'),
  notYet('evaluation-management/:id', 'plain.title.groupContent'),
];
