/*
 * Checks that `showLostPage` redirects a failed first navigation once and then stops.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withNavigationErrorHandler, withRouterConfig } from '@angular/router';
import { showLostPage } from './app.routes';

it('gives up where not even the page about a lost line can be had', async () => {
  let tries = 0;
  // A client that tries without end would never come back to this test.
  const loadComponent = () =>
    ++tries > 5 ? new Promise<never>(() => undefined) : Promise.reject(new Error('no line'));
  // With the second feature a failed navigation resolves to false instead of rejecting.
  const features = [
    withNavigationErrorHandler(showLostPage),
    withRouterConfig({ resolveNavigationPromiseOnError: true }),
  ];
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', loadComponent }], ...features)] });
  expect(await TestBed.inject(Router).navigateByUrl('/tabs/home')).toBe(false);
  // '**' matches both addresses: one try for /tabs/home, one for /lost, where the handler returns
  // undefined.
  expect(tries).toBe(2);
});
