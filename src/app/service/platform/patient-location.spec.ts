/*
 * Checks which moves through the history PatientLocation passes on as "popstate" and which it
 * turns into "hashchange". A mocked browser history stands below the strategy, and a guard that
 * waits for the test's answer keeps a navigation open for as long as needed.
 */
import { APP_BASE_HREF, LocationStrategy, PlatformLocation } from '@angular/common';
import { MockPlatformLocation } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { PatientLocation } from './patient-location';

it('tells the router of ways to other pages alone, since it may act when the browser has gone on', async () => {
  let isAnswered: (mayGo: boolean) => void = () => undefined;
  const asks = () => new Promise<boolean>((resolve) => (isAnswered = resolve));
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'editor', children: [] },
        { path: 'home', children: [], canActivate: [asks] },
      ]),
      { provide: APP_BASE_HREF, useValue: '/' },
      { provide: PlatformLocation, useClass: MockPlatformLocation },
      { provide: LocationStrategy, useClass: PatientLocation },
    ],
  });
  const [router, strategy, browser] = [
    TestBed.inject(Router),
    TestBed.inject(LocationStrategy),
    TestBed.inject(PlatformLocation),
  ];
  const heard: string[] = [];
  strategy.onPopState(({ type }) => heard.push(type));
  // Leaves the address one step below the top and goes back to it. Emptying the list of what was
  // heard keeps each call's answer apart from the one before.
  const goTo = (address: string) => {
    browser.pushState(null, '', `/#${address}`);
    browser.pushState(null, '', '/#/above');
    browser.back();
    return heard.splice(0).includes('popstate');
  };
  await router.navigateByUrl('/editor?topic=黄金');
  // The encoded address counts as the page that is there, because both sides are compared as the
  // router writes them.
  expect([goTo('/home'), goTo(`/editor?topic=${encodeURIComponent('黄金')}`)]).toEqual([true, false]);

  // On the way to another page it has to hear that the reader comes back.
  const isHome = router.navigateByUrl('/home');
  await vi.waitFor(() => expect(router.currentNavigation()).toBeTruthy());
  expect(goTo('/editor?topic=黄金')).toBe(true);
  // Gives the guard time to ask. Until then isAnswered is the empty function from above, and
  // calling that would leave isHome pending for good.
  await new Promise((resolve) => setTimeout(resolve));
  isAnswered(false);
  await isHome;
});
