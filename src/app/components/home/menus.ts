import type { HomeColumn } from '../../utils/records';
import { storage } from '../../utils/storage';

export const column = (
  module: string,
  code: string,
  name: string,
  page: string,
  params: HomeColumn['params'],
): HomeColumn => ({ module, code, name, page, params });

/** The home tab's columns until the user chooses others: a new list for each caller. */
export const defaultMenus = (): HomeColumn[] => [
  column('community', 'community', 'home.text.hot', 'community', { sort: 'hot' }),
  column('community', 'attention', 'home.text.attention', 'community-article-list', { sort: 'attention', type: '' }),
  column('community', 'new', 'modal.label.special', 'community-article-list', { sort: 'new', type: '' }),
  column('community', 'good', 'modal.label.new', 'community-article-list', { sort: 'new', type: '2' }),
  column('community', 'live', 'home.text.live', 'education-live', ''),
  column('news', 'flash-news', 'home.text.flash-news', 'flash-news', null),
  column('group', 'community-group', 'home.text.group', 'community-group', ''),
  column('news', 'calendar-event', 'home.text.calendar', 'calendar-event', null),
  column('community', 'topic', 'modal.label.topic', 'topic', null),
  column('community', 'qa', 'modal.label.qa', 'qa-tabs', null),
];

/** The user's own columns. */
export function storedMenus(): HomeColumn[] {
  const stored = storage.read('menus');
  if (!stored.length) storage.write('menus', defaultMenus());
  return (stored.length ? stored : defaultMenus()).filter(({ code }) => code !== 'recommend');
}
