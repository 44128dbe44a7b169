import type { Routes } from '@angular/router';
import { SearchInitPage } from './init-page/init-page.page';
import { SearchAllPage } from './search-all/search-all.page';
import { SearchArticlePage } from './search-article/search-article.page';
import { SearchCirclePage } from './search-circle/search-circle.page';
import { SearchInfoPage } from './search-info/search-info.page';
import { SearchUserPage } from './search-user/search-user.page';
import { SearchPage } from './search.page';

/** The search, and each of the pages that it holds by itself. */
export const routes: Routes = [
  { path: '', component: SearchPage },
  { path: 'init-page', component: SearchInitPage },
  { path: 'search-all', component: SearchAllPage },
  { path: 'search-article', component: SearchArticlePage },
  { path: 'search-user', component: SearchUserPage },
  { path: 'search-circle', component: SearchCirclePage },
  { path: 'search-info', component: SearchInfoPage },
];
