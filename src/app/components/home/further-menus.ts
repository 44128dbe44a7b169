import type { HomeColumn } from '../../utils/records';
import { column } from './menus';

/** News by what they are about. */
const subjects: [code: string, name: string][] = [
  ['macro', 'home.text.newsMacro'],
  ['forex', 'home.text.newsForex'],
  ['commodity', 'home.text.newsCommodity'],
  ['stocks', 'home.text.newsStocks'],
  ['life', 'home.text.newsLife'],
];

/** What can be added beyond the columns that everybody begins with. */
export const furtherMenus = (): HomeColumn[] => [
  column('news', 'news', 'home.text.news', 'news', null),
  ...subjects.map(([code, name]) => column('news', `news-${code}`, name, 'news', { type: 'news', column: code })),
  column('news', 'ac-chart', 'home.text.ac-chart', 'ac-chart', null),
  column('news', 'central-bank-data', 'home.text.central-bank-data', 'central-bank-data', null),
  column('news', 'US-data', 'home.text.US-data', 'US-data', null),
];

/** The posts of one group as a column. */
export const groupMenu = ({ id, name }: { id: string; name: string }): HomeColumn =>
  column('group', id, name, 'group_list', { sort: 'new', type: '', group_id: id });
