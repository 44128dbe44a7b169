import type { Routes } from '@angular/router';

const pages = () => import('./pages');

/** The search, and each of the pages that it holds by itself. */
export const routes: Routes = [
  { path: 'search', loadComponent: () => pages().then((file) => file.SearchPage) },
  { path: 'search/init-page', loadComponent: () => pages().then((file) => file.SearchInitPage) },
  { path: 'search/search-all', loadComponent: () => pages().then((file) => file.SearchAllPage) },
  { path: 'search/search-article', loadComponent: () => pages().then((file) => file.SearchArticlePage) },
  { path: 'search/search-user', loadComponent: () => pages().then((file) => file.SearchUserPage) },
  { path: 'search/search-circle', loadComponent: () => pages().then((file) => file.SearchCirclePage) },
  { path: 'search/search-info', loadComponent: () => pages().then((file) => file.SearchInfoPage) },
];
