// Stands first: its requests leave while the rest is still being read.
import './first-requests';
import { enableProdMode, isDevMode } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app/app.component';
import { appConfig } from './app/app.config';
import { showStoredTheme } from './app/service/theme';
import { addRemoteTheme, storeMetaInfo, takeAddressParams } from './start-page';

if (!isDevMode()) {
  enableProdMode();
  console.log = () => undefined;
}

addRemoteTheme();
storeMetaInfo();
takeAddressParams();
showStoredTheme();
bootstrapApplication(AppComponent, appConfig).catch((reason: unknown) => console.log(reason));
