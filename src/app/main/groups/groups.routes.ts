import type { Routes } from '@angular/router';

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

  {
    path: 'group-setting/:id',
    loadComponent: () => import('./manage/group-setting/group-setting.page').then((file) => file.GroupSettingPage),
  },
  {
    path: 'group-information/:id',
    loadComponent: () =>
      import('./manage/group-information/group-information.page').then((file) => file.GroupInformationPage),
  },
  {
    path: 'group-audit',
    loadComponent: () => import('./manage/member-management/group-audit.page').then((file) => file.GroupAuditPage),
  },
  {
    path: 'member-management',
    loadComponent: () =>
      import('./manage/member-management/member-management.page').then((file) => file.MemberManagementPage),
  },
  {
    path: 'member-management/search/:id',
    loadComponent: () => import('./manage/member-management/member-search.page').then((file) => file.MemberSearchPage),
  },
  {
    path: 'content-management',
    loadComponent: () =>
      import('./manage/content-management/content-management.page').then((file) => file.ContentManagementPage),
  },
  {
    path: 'content-management/search',
    loadComponent: () =>
      import('./manage/content-management/content-management-search.page').then(
        (file) => file.ContentManagementSearchPage,
      ),
  },
  {
    path: 'data-analysis/:id',
    loadComponent: () => import('./manage/data-analysis/data-analysis.page').then((file) => file.DataAnalysisPage),
  },
  {
    path: 'evaluation-management/:id',
    loadComponent: () =>
      import('./manage/evaluation-management/evaluation-management.page').then((file) => file.EvaluationManagementPage),
  },
  {
    path: 'group-create-index',
    loadComponent: () => import('./manage/create/group-create-index.page').then((file) => file.GroupCreateIndexPage),
  },
  {
    path: 'group-create-info',
    loadComponent: () => import('./manage/create/group-create-info.page').then((file) => file.GroupCreateInfoPage),
  },
  {
    path: 'group-create-type',
    loadComponent: () => import('./manage/create/group-create-type.page').then((file) => file.GroupCreateTypePage),
  },
  {
    path: 'group-create-form',
    loadComponent: () => import('./manage/create/group-create-form.page').then((file) => file.GroupCreateFormPage),
  },
];
