import {
  afterNextRender,
  booleanAttribute,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { Gesture } from '../../utils/paged-list';
import '../common/icon/toolkit-icons';

/**
 * Pull to refresh, for the `ion-content` around it. `app-long-list` brings it along; other pages put it anywhere in
 * theirs:
 *   <app-pull (pulled)="doRefresh($event)" />
 */
@Component({
  selector: 'app-pull',
  imports: [IonRefresher, IonRefresherContent, TranslatePipe],
  template: `
    @if (isInPlace()) {
      <ion-refresher
        slot="fixed"
        [disabled]="disabled()"
        [pullFactor]="isLoose() ? 0.5 : 1"
        [pullMax]="isLoose() ? scrollingHeight : 120"
        (ionPull)="moved.emit()"
        (ionRefresh)="pulled.emit($event)"
      >
        <ion-refresher-content
          pullingIcon="chevron-down-outline"
          refreshingSpinner="lines"
          [pullingText]="'common.label.refresh' | translate"
        />
      </ion-refresher>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-refresher {
      z-index: var(--pull-layer, -1);
    }
  `,
  host: { slot: 'fixed' },
})
export class PullComponent {
  readonly disabled = input(false);
  /** The page gives way slowly, and goes down as far as a finger pulls it. */
  readonly isLoose = input(false, { transform: booleanAttribute });
  /** The gesture lasts until its `complete` is called, which a `PagedList` does. */
  readonly pulled = output<Gesture>();
  readonly moved = output<void>();

  /** The toolkit knows it as a child of the page's content alone, and looks only when it is made. */
  protected readonly isInPlace = signal(false);
  /** Of the screen: to ask for that of the window would lay out the page that is just being built. */
  protected readonly scrollingHeight = Math.trunc(screen.height * 0.6);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      element.closest('ion-content')?.prepend(element);
      this.isInPlace.set(true);
    });
    inject(DestroyRef).onDestroy(() => element.remove());
  }
}
