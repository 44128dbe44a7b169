import { bundleQuery, firstPageQuery } from './app/components/home/first-queries';
import { showFirstTheme } from './app/service/theme';
import { sayWhatComes } from './app/utils/coming-code';
import { askEarly } from './app/utils/early-requests';
import { askForTexts } from './app/utils/early-texts';
import { storedLanguage } from './app/utils/language';
import { showPicture } from './app/utils/last-picture';
import { startsAtHome } from './app/utils/start-address';
import { storage } from './app/utils/storage';
import { knowHost, takeAddressParams } from './start-page';

/*
 * What the first screen waits for is on its way while the client itself still loads, and what can be seen already stands
 * there. The page carries this file in its head, before the client and its styles: what it imports must know nothing of
 * the framework.
 */
sayWhatComes();
knowHost();
takeAddressParams();
const startsWithPosts = startsAtHome && storage.read('setting').agree_privacy?.agree === '0';
askForTexts(storedLanguage(), startsWithPosts ? 'first' : 'all');
if (startsWithPosts) {
  askEarly('?route=community/article/get_article', firstPageQuery);
  askEarly('?route=common/general/get_inportant_msg', bundleQuery);
}
whenBodyBegins(() => {
  showFirstTheme();
  if (startsWithPosts) showPicture();
});

function whenBodyBegins(then: () => void): void {
  const begin = () => {
    if (!document.body) return;
    beginning.disconnect();
    then();
  };
  const beginning = new MutationObserver(begin);
  beginning.observe(document.documentElement, { childList: true });
  begin();
}
