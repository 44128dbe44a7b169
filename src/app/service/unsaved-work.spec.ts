import { Component } from '@angular/core';
import { Location } from '@angular/common';
import { provideLocationMocks } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { GuardsCheckStart, provideRouter, Router, withRouterConfig } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { keepsWork, mayLeavePage, opensAbove } from './unsaved-work';

const answers: ((mayLeave: boolean) => void)[] = [];

@Component({ selector: 'app-editor', template: '' })
class EditorPage {
  constructor() {
    keepsWork(this);
  }
  mayLeave = () => new Promise<boolean>((resolve) => answers.push(resolve));
}
@Component({ selector: 'app-other', template: '' })
class OtherPage {}

const outlet = { swipeGesture: true };
const setUp = () =>
  TestBed.configureTestingModule({
    providers: [
      provideRouter(
        [
          { path: 'editor', component: EditorPage },
          { path: 'other', component: OtherPage },
        ],
        withRouterConfig({ canceledNavigationResolution: 'computed' }),
      ),
      provideLocationMocks(),
      { provide: IonRouterOutlet, useValue: outlet },
    ],
  });
beforeEach(() => void (answers.length = 0));

it('asks once before half-written work is lost, and not when a page opens above it', async () => {
  setUp();
  const pages = await RouterTestingHarness.create('/editor');
  const router = TestBed.inject(Router);
  pages.routeNativeElement?.dispatchEvent(new Event('ionViewDidEnter'));
  expect(outlet.swipeGesture).toBe(false);

  const isHostToClose = mayLeavePage();
  const isLeft = router.navigateByUrl('/other');
  await new Promise((resolve) =>
    router.events.subscribe((event) => event instanceof GuardsCheckStart && setTimeout(resolve)),
  );
  answers[0]?.(false);
  expect(await Promise.all([isHostToClose, isLeft])).toEqual([false, false]);
  expect(answers).toHaveLength(1);

  expect(await router.navigateByUrl('/other', { info: opensAbove })).toBe(true);
  expect(answers).toHaveLength(1);
});

it('is back in its place while the browser\'s "back" waits for the answer, and closes dialogs first', async () => {
  setUp();
  const pages = await RouterTestingHarness.create('/other');
  const [router, location] = [TestBed.inject(Router), TestBed.inject(Location)];
  const goBack = async () => {
    location.back();
    // The browser has gone, and comes forward again.
    await vi.waitFor(() => expect(location.path()).toBe('/editor'), { timeout: 5000 });
    await new Promise((resolve) => setTimeout(resolve, 10));
    return router.url;
  };
  router.setUpLocationChangeListener();
  await pages.navigateByUrl('/editor');
  expect(await goBack()).toBe('/editor');
  expect(location.path()).toBe('/editor');
  expect(answers).toHaveLength(1);

  const dismiss = vi.fn();
  const dialog = Object.assign(document.createElement('ion-alert'), { backdropDismiss: true, dismiss });
  document.body.append(dialog);
  expect(await goBack()).toBe('/editor');
  expect(dismiss).toHaveBeenCalledWith(undefined, 'backdrop');
  dialog.remove();

  answers[0]?.(true);
  await vi.waitFor(() => expect(router.url).toBe('/other'), { timeout: 5000 });
});
