import { bundleQuery, firstPageQuery } from './app/components/home/first-queries';
import { askEarly } from './app/utils/early-requests';
import { askForTexts } from './app/utils/early-texts';
import { storedLanguage } from './app/utils/language';
import { startsAtHome } from './app/utils/start-address';
import { storage } from './app/utils/storage';

/*
 * What the first screen waits for is on its way while the client itself still loads. This file is a small script of its
 * own before the client: what it imports must know nothing of the framework.
 */
const startsWithPosts = startsAtHome && storage.read('setting').agree_privacy?.agree === '0';
askForTexts(storedLanguage(), startsWithPosts ? 'first' : 'all');
if (startsWithPosts) {
  askEarly('?route=community/article/get_article', firstPageQuery);
  askEarly('?route=common/general/get_inportant_msg', bundleQuery);
}
