import { bundleQuery, firstPageQuery } from './app/components/home/first-queries';
import { askEarly } from './app/utils/early-requests';
import { storedLanguage } from './app/utils/language';
import { startsAtHome } from './app/utils/start-address';
import { storage } from './app/utils/storage';

/*
 * What the first screen waits for is on its way while the client itself still loads. This file is a small script of its
 * own before the client: what it imports must know nothing of the framework.
 */
const texts = document.createElement('link');
Object.assign(texts, { rel: 'preload', as: 'fetch', crossOrigin: 'anonymous' });
texts.href = `./assets/i18n_v2.9.5/${storedLanguage()}.json`;
document.head.append(texts);

if (startsAtHome && storage.read('setting').agree_privacy?.agree === '0') {
  askEarly('?route=community/article/get_article', firstPageQuery);
  askEarly('?route=common/general/get_inportant_msg', bundleQuery);
}
