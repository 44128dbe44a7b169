import { bundleQuery, firstPageQuery } from './app/components/home/first-queries';
import { askEarly } from './app/utils/early-requests';
import { firstScreenShown } from './app/utils/first-screen';
import { storedLanguage } from './app/utils/language';
import { storage } from './app/utils/storage';

/** Without posts, as on a lost line, the rest starts all the same. */
const latestFirstScreen = 5000;

/** What the first screen waits for is on its way before the framework starts. */
function askForFirstScreen(): void {
  const texts = document.createElement('link');
  Object.assign(texts, { rel: 'preload', as: 'fetch', crossOrigin: 'anonymous' });
  texts.href = `./assets/i18n_v2.9.5/${storedLanguage()}.json`;
  document.head.append(texts);

  const isHome = ['', '#/', '#/home', '#/tabs/home'].includes(location.hash);
  setTimeout(firstScreenShown, isHome ? latestFirstScreen : 0);
  if (!isHome || storage.read('setting').agree_privacy?.agree !== '0') return;
  askEarly('?route=community/article/get_article', firstPageQuery);
  askEarly('?route=common/general/get_inportant_msg', bundleQuery);
}

askForFirstScreen();
