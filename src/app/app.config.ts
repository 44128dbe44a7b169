/*
 * Gathers what the client is started with: routing, the settings of the Ionic toolkit, HTTP,
 * translations and the step that starts the language. The router is told not to navigate by
 * itself, so the first navigation has to be started elsewhere. If the language step returns a
 * promise, Angular waits for it before it creates the root component.
 */
import { LocationStrategy } from '@angular/common';
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi, withXhr } from '@angular/common/http';
import { type ApplicationConfig, inject, provideAppInitializer } from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withDisabledInitialNavigation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { MissingTranslationHandler, provideTranslateService, TranslateLoader } from '@ngx-translate/core';
import { routes, showLostPage } from './app.routes';
import { ApiInterceptor } from './service/api.interceptor';
import { LanguageService } from './service/language.service';
import { PatientLocation } from './service/platform/patient-location';
import { provideToolkit } from './service/platform/toolkit';
import { TextLoader } from './service/text-loader';
import { pagesSwipeBack, pageTransition } from './utils/page-transition';

/**
 * `ApiInterceptor` is a class registered under a token, and `HttpClient` asks it only because of
 * `withInterceptorsFromDi`. `multi` adds it to the list of interceptors instead of replacing that
 * list. `useExisting` makes one `TextLoader` both load the texts and answer for missing ones;
 * `useClass` would create two that share no state. Reduced motion is read once, when this module
 * loads, so a later change of that system setting has no effect until the next start.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideRouter(
      routes,
      withDisabledInitialNavigation(),
      withComponentInputBinding(),
      withNavigationErrorHandler(showLostPage),
      // After a page that keeps its work has refused "back", the next "back" would otherwise leave the client.
      withRouterConfig({ canceledNavigationResolution: 'computed' }),
    ),
    { provide: LocationStrategy, useClass: PatientLocation },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideToolkit({
      mode: 'ios',
      swipeBackEnabled: pagesSwipeBack,
      backButtonIcon: 'backarrow-outline',
      backButtonText: '',
      backButtonDefaultHref: '/home',
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      navAnimation: pageTransition,
      useSetInputAPI: true,
    }),
    provideHttpClient(withInterceptorsFromDi(), withXhr()),
    { provide: HTTP_INTERCEPTORS, useClass: ApiInterceptor, multi: true },
    // A style that comes and goes with the cards of a list has the browser match the whole page anew.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    provideTranslateService({
      loader: { provide: TranslateLoader, useExisting: TextLoader },
      missingTranslationHandler: { provide: MissingTranslationHandler, useExisting: TextLoader },
    }),
    provideAppInitializer(() => inject(LanguageService).start()),
  ],
};
