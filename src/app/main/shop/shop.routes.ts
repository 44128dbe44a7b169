import type { Routes } from '@angular/router';

export const routes: Routes = [
  { path: 'shop/index', loadComponent: () => import('./index/shop-index.page').then((file) => file.ShopIndexPage) },
  {
    path: 'shop/product-details/:id',
    loadComponent: () => import('./details/shop-product-details.page').then((file) => file.ShopProductDetailsPage),
  },
  {
    path: 'shop/create-address',
    loadComponent: () => import('./address/create-address.page').then((file) => file.ShopCreateAddressPage),
  },
];
