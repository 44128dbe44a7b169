import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GuardsCheckStart, provideRouter, Router } from '@angular/router';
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

it('asks once before half-written work is lost, and not when a page opens above it', async () => {
  const outlet = { swipeGesture: true };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'editor', component: EditorPage },
        { path: 'other', component: OtherPage },
      ]),
      { provide: IonRouterOutlet, useValue: outlet },
    ],
  });
  const pages = await RouterTestingHarness.create('/editor');
  const router = TestBed.inject(Router);
  pages.routeNativeElement?.dispatchEvent(new Event('ionViewWillEnter'));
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
