import { Component, inject, input, linkedSignal, numberAttribute } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { AskedTogether } from '../../../utils/asked-together';
import { rounds } from '../parts/rounds';
import { ProfitAnalysticAllPage } from './profit-analystic-all.page';
import { ProfitAnalysticContentPage } from './profit-analystic-content.page';

/** What the reader has earned: all of it, and each kind by itself. */
@Component({
  selector: 'app-profit-analystic',
  imports: [
    EvenTabsComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    ProfitAnalysticAllPage,
    ProfitAnalysticContentPage,
    SignInFirstComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header>
      <app-page-bar [title]="'creator.profitAnalystic' | translate" />
      <app-even-tabs
        [labels]="['creator.analystic.overview' | translate, 'creator.analystic.contentEarnings' | translate]"
        [(selected)]="selected"
      />
    </ion-header>
    @for (round of round(); track round) {
      <ion-content>
        @if (asked.haveFailed()) {
          <app-list-state state="failed" (retry)="asked.again()" />
        }
        <div [hidden]="asked.haveFailed()">
          @if (selected()) {
            <app-profit-analystic-content />
          } @else {
            <app-profit-analystic-all />
          }
        </div>
      </ion-content>
    } @empty {
      <ion-content><app-sign-in-first /></ion-content>
    }
  `,
  providers: [AskedTogether],
  styles: 'ion-content { --padding-top: 12px; }',
})
export class ProfitAnalysticPage {
  protected readonly asked = inject(AskedTogether);
  /** The tab that an address of its own opens. */
  readonly pageIndex = input(0, { transform: (index: unknown) => numberAttribute(index, 0) });
  protected readonly selected = linkedSignal(() => this.pageIndex());
  protected readonly round = rounds(this.selected);
}
