import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Tasks, levels, achievements, the shop and the wallet. */
export const routes: Routes = [
  notYet('task', 'plain.title.tasks'),
  notYet('group-task', 'plain.title.tasks'),
  notYet('group-task/group-task-rule', 'plain.title.tasks'),
  notYet('userlevel', 'plain.title.userlevel'),
  notYet('achievement', 'plain.title.achievement'),
  notYet('birthday', 'plain.title.birthday'),
  notYet('integral-details', 'plain.title.points'),
  notYet('invitation/record', 'plain.title.invitation'),
  notYet('shop/index', 'shop.title.shoppingMall'),
  notYet('shop/product-details/:id', 'shop.title.shoppingMall'),
  notYet('shop/create-address', 'shop.title.shoppingMall'),
  notYet('tabs/ucenter/my-order', 'plain.title.orders'),
  notYet('ucenter/wallet', 'plain.title.wallet'),
  notYet('ucenter/wallet/recharge', 'wallet.text.recharge'),
  notYet('ucenter/wallet/my-deposit', 'plain.title.wallet'),
  notYet('ucenter/wallet/wallet-history', 'plain.title.wallet'),
  notYet('ucenter/wallet/withdraw', 'plain.title.wallet'),
  notYet('ucenter/wallet/my-cards', 'plain.title.wallet'),
  notYet('ucenter/wallet/add-card', 'plain.title.wallet'),
];
