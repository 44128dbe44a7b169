import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import '../../../components/common/areas';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CommonService } from '../../../service/common.service';
import { loadAhead } from '../../../utils/load-ahead';
import { isMultiple } from '../../../utils/utils';
import { QaPages } from '../qa-pages';
import { QaOneComponent } from './qa-one.component';
import { QaPublicComponent } from './qa-public.component';
import { QaSitComponent } from './qa-sit.component';

/** Public questions, sit-ins and answerers, each in its place. A page's bar stands between the tags. */
@Component({
  selector: 'app-qa-tabs',
  imports: [
    EvenTabsComponent,
    IconDirective,
    IonContent,
    IonHeader,
    QaOneComponent,
    QaPublicComponent,
    QaSitComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined">
      <ng-content />
      <div class="row">
        <app-even-tabs class="grow" [labels]="labels()" [selected]="tab()" (selectedChange)="show($event)" />
        <button type="button" class="btn mini" (click)="pages.gotoAsk()">{{ 'qa.label.ask' | translate }}</button>
        @if (pageIndex() !== undefined || isMultiple) {
          <button type="button" class="tap" [attr.aria-label]="'qa.title.myQa' | translate" (click)="pages.gotoMy()">
            <svg icon="person"></svg>
          </button>
        }
      </div>
    </ion-header>
    @for (index of seen(); track index) {
      <ion-content [hidden]="index !== tab()">
        <div class="list">
          @switch (index) {
            @case (0) {
              <app-qa-public [pageIndex]="pageIndex()" />
            }
            @case (1) {
              <app-qa-sit />
            }
            @case (2) {
              <app-qa-one />
            }
          }
        </div>
      </ion-content>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    /* The line below the tabs goes on below the buttons. */
    .row {
      background: var(--vt-card);
      box-shadow: inset 0 calc(-1 * var(--vt-hair)) var(--vt-line);
    }
    .btn {
      margin-left: 8px;
    }
    .btn:last-child {
      margin-right: var(--vt-edge);
    }
    .list {
      padding: 8px 0;
    }
  `,
})
export class QaTabsComponent {
  private readonly common = inject(CommonService);
  protected readonly pages = inject(QaPages);
  /** Of the column of the home tab that it fills. */
  readonly pageIndex = input<number>();

  /** A host application hides the page's bar, and the way to one's own centre with it. */
  protected readonly isMultiple = isMultiple();

  protected readonly tab = signal(0);
  /** Those that have been in front keep their place. */
  protected readonly seen = signal<readonly number[]>([0]);
  protected readonly labels = computed(() =>
    ['qa.label.questions', 'qa.text.sitIns', 'qa.text.answerers'].map((key) => this.common.getLangByPath(key)),
  );

  constructor() {
    loadAhead(
      () => import('../question/question-details.page'),
      () => import('../sit/sit-question.page'),
      () => import('../ask/ask.page'),
    );
  }

  protected show(tab: number): void {
    this.tab.set(tab);
    if (!this.seen().includes(tab)) this.seen.update((seen) => [...seen, tab]);
  }
}
