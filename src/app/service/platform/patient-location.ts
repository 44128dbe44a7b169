import { HashLocationStrategy, type LocationChangeListener } from '@angular/common';
import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';

/**
 * After a refused way back the browser comes forward again to the page that is there. The router would take that for a way
 * of its own, a moment later: when the reader has gone back once more by then, it would write the address of this page over
 * that of the one below. So it isn't told; whoever else listens is.
 */
@Injectable()
export class PatientLocation extends HashLocationStrategy {
  private readonly injector = inject(Injector);

  override onPopState(react: LocationChangeListener): void {
    super.onPopState((event) => {
      const state: unknown = event.state;
      react(this.isThere() ? { type: 'hashchange', state } : event);
    });
  }

  private isThere(): boolean {
    const router = this.injector.get(Router);
    return !router.currentNavigation() && router.serializeUrl(router.parseUrl(this.path())) === router.url;
  }
}
