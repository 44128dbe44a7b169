import { Component, contentChild, effect, input, model, output, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { shownSession } from '../../../service/user-changes';
import type { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';

/**
 * A whole page of lists of the reader's own under tabs. Each is asked for at the first look at it, and keeps its place.
 *   <app-list-tabs [title]="…" [labels]="[…]" [lists]="lists" [(selected)]="tab">
 *     <ng-template [rowOf]="lists[0]!" let-row>…</ng-template>
 *   </app-list-tabs>
 */
@Component({
  selector: 'app-list-tabs',
  imports: [
    EvenTabsComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header>
      <app-page-bar [title]="title()" />
      <app-even-tabs [labels]="labels()" [(selected)]="selected" />
    </ion-header>
    @if (token()) {
      @for (list of lists(); track list) {
        @if (list.state() !== 'waiting') {
          <ion-content [class.away]="$index !== selected()">
            <app-long-list tabindex="0" shape="media" [list]="list" [row]="row()" [msg]="msg()">
              @if (next(); as label) {
                <button type="button" class="btn" (click)="nextStep.emit()">{{ label | translate }}</button>
              }
            </app-long-list>
          </ion-content>
        }
      }
    } @else {
      <ion-content><app-sign-in-first /></ion-content>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .away {
      display: none;
    }
    app-long-list {
      --from: var(--vt-edge);
    }
  `,
})
export class ListTabsComponent<Row extends object> {
  readonly title = input.required<string>();
  readonly labels = input.required<readonly string[]>();
  readonly lists = input.required<readonly PagedList<Row>[]>();
  readonly selected = model(0);
  /** What an empty list says. */
  readonly msg = input('');
  /** Key of what one can do about that. */
  readonly next = input<string>();
  readonly nextStep = output<void>();
  protected readonly token = stored('token');
  protected readonly row = contentChild.required<RowOfDirective<Row>>(RowOfDirective);

  constructor() {
    const session = shownSession(() => this.lists().forEach((list) => list.clear()));
    effect(() => {
      const list = this.lists()[this.selected()];
      if (session() && list?.state() === 'waiting') untracked(() => list.start());
    });
  }
}
