import { enableProdMode, isDevMode } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { AppComponent } from './app/app.component';
import { appConfig } from './app/app.config';
import { firstScreenShown } from './app/utils/first-screen';
import { nextTask } from './app/utils/next-task';
import { startsAtHome } from './app/utils/start-address';
import { addRemoteTheme, storeMetaInfo } from './start-page';

if (!isDevMode()) {
  enableProdMode();
  console.log = () => undefined;
}

/** Without posts, as on a lost line, what waits for them starts all the same. */
const latestFirstScreen = 5000;

storeMetaInfo();
setTimeout(firstScreenShown, startsAtHome ? latestFirstScreen : 0);
// Whoever goes elsewhere before the posts stand there needs what waits for them.
addEventListener('hashchange', firstScreenShown, { once: true });
start().catch((reason: unknown) => console.log(reason));

/** In steps, so that the phone is never held up for long. */
async function start(): Promise<void> {
  await nextTask();
  addRemoteTheme();
  const { injector } = await bootstrapApplication(AppComponent, appConfig);
  await nextTask();
  injector.get(Router).initialNavigation();
}
