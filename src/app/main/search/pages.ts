/** One chunk: the search holds all of its pages, and each has an address of its own too. */
export { SearchInitPage } from './init-page/init-page.page';
export { SearchAllPage } from './search-all/search-all.page';
export { SearchArticlePage } from './search-article/search-article.page';
export { SearchCirclePage } from './search-circle/search-circle.page';
export { SearchInfoPage } from './search-info/search-info.page';
export { SearchUserPage } from './search-user/search-user.page';
export { SearchPage } from './search.page';
