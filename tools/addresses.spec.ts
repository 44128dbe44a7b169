import { expect, it } from 'vitest';
import { unknownAddresses } from './addresses.ts';

const pages = ['search', 'tabs/home', 'qa/ask', 'tabs/ucenter/user-home/:uid'].map((page) => page.split('/'));

it.each([
  ["gotoDetail('search', null)", []],
  ["gotoDetail('serch', null)", ['serch']],
  ['gotoDetail(`tabs/ucenter/user-home/${uid()}`)', []],
  ["gotoDetail('tabs/ucenter/user-home', { uid })", ['tabs/ucenter/user-home']],
  ["gotoDetail('tabs/ucenter/user-home/' + uid)", []],
  ["gotoBack('/tabs/hom')", ['tabs/hom']],
  ['<a routerLink="/qa/aks">', ['qa/aks']],
  ["entry('pen', isNew ? 'qa/ask' : 'qa/new')", ['qa/new']],
  ["post('?route=qa/visit/add', {}); import('./qa/x'); 'qa/like_list'", []],
])('finds what no route knows in %s', (code, unknown) => {
  expect(unknownAddresses(code, pages)).toEqual(unknown);
});
