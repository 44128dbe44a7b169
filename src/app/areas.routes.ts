import type { Routes } from '@angular/router';
import { routes as account } from './main/account/account.routes';
import { routes as authen } from './main/authen/authen.routes';
import { routes as chat } from './main/chat/chat.routes';
import { routes as community } from './main/community/community.routes';
import { routes as creator } from './main/creator/creator.routes';
import { routes as education } from './main/education/education.routes';
import { routes as groups } from './main/groups/groups.routes';
import { routes as house } from './main/home/home.routes';
import { routes as institutions } from './main/institutions/institutions.routes';
import { routes as live } from './main/live/live.routes';
import { routes as messages } from './main/messages/messages.routes';
import { routes as news } from './main/news/news.routes';
import { routes as people } from './main/people/people.routes';
import { routes as qa } from './main/qa/qa.routes';
import { routes as search } from './main/search/search.routes';
import { routes as shop } from './main/shop/shop.routes';
import { routes as tasks } from './main/tasks/tasks.routes';
import { routes as trading } from './main/trading/trading.routes';
import { routes as wallet } from './main/wallet/wallet.routes';
import { routes as writing } from './main/writing/writing.routes';
import { dialogsFirst } from './service/unsaved-work';

/**
 * Every page but the tabs, loaded after the first screen. An area adds itself with its routes file, which names each
 * address whole and loads each page with `loadComponent`, so that this file stays small however many there are.
 */
const pages: Routes = [
  ...community,
  ...search,
  ...account,
  ...house,
  ...writing,
  ...people,
  ...messages,
  ...groups,
  ...chat,
  ...live,
  ...news,
  ...trading,
  ...education,
  ...qa,
  ...creator,
  ...shop,
  ...wallet,
  ...tasks,
  ...authen,
  ...institutions,
];

export const routes: Routes = [
  ...pages.map((page) => ({ ...page, canDeactivate: [dialogsFirst] })),
  { path: '**', redirectTo: '/tabs/home' },
];
