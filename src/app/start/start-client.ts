import { EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { loadHostList } from '../service/host-list';
import { afterFirstScreen } from '../utils/first-screen';
import { insist } from '../utils/insist';
import { nextTask } from '../utils/next-task';
import { consent } from './consent';
import { firstSteps } from './first-steps';

/**
 * A step of the start asks for what it needs with `inject`, and what it listens to ends with the client. When it may run
 * says the list it stands in: `first-steps.ts` before the first screen, `later-steps.ts` after it.
 */
export type StartStep = () => void;

const askAgainAfter = 5000;

/** Without consent nothing but the host list is asked for. */
export async function startClient(): Promise<void> {
  const [injector, platform] = [inject(EnvironmentInjector), inject(Platform)];
  void afterFirstScreen().then(loadHostList);
  await consent();
  await platform.ready();
  for (const step of firstSteps) runInInjectionContext(injector, step);
  await afterFirstScreen();
  const { laterSteps } = await insist(() => import('./later-steps'), askAgainAfter);
  for (const step of laterSteps) {
    runInInjectionContext(injector, step);
    await nextTask();
  }
}
