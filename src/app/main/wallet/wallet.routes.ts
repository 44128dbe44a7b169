import type { Routes } from '@angular/router';

export const routes: Routes = [
  { path: 'ucenter/wallet', loadComponent: () => import('./wallet/wallet.page').then((file) => file.WalletPage) },
  {
    path: 'ucenter/wallet/wallet-history',
    loadComponent: () => import('./history/wallet-history.page').then((file) => file.WalletHistoryPage),
  },
  {
    path: 'ucenter/wallet/recharge',
    loadComponent: () => import('./recharge/wallet-recharge.page').then((file) => file.WalletRechargePage),
  },
  {
    path: 'ucenter/wallet/my-deposit',
    loadComponent: () => import('./deposit/my-deposit.page').then((file) => file.MyDepositPage),
  },
  {
    path: 'ucenter/wallet/withdraw',
    loadComponent: () => import('./withdraw/withdraw.page').then((file) => file.WithdrawPage),
  },
  {
    path: 'ucenter/wallet/my-cards',
    loadComponent: () => import('./cards/my-cards.page').then((file) => file.MyCardsPage),
  },
  {
    path: 'ucenter/wallet/add-card',
    loadComponent: () => import('./cards/add-card.page').then((file) => file.AddCardPage),
  },
  {
    path: 'tabs/ucenter/my-order',
    loadComponent: () => import('./orders/my-order.page').then((file) => file.MyOrderPage),
  },
];
