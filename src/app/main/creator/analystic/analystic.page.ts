import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { AskedTogether } from '../../../utils/asked-together';
import { rounds } from '../parts/rounds';
import { AnalysticAllPage } from './analystic-all.page';
import { AnalysticKindComponent } from './analystic-kind.component';
import { countedKinds } from './analystic-kinds';

/** How the reader's content is read, liked, commented on and shared. Each tab begins anew when it's chosen. */
@Component({
  selector: 'app-analystic',
  imports: [
    AnalysticAllPage,
    AnalysticKindComponent,
    EvenTabsComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header>
      <app-page-bar [title]="'creator.title.contentAnalysis' | translate" />
      <app-even-tabs
        [labels]="[
          'creator.analystic.all' | translate,
          'creator.analystic.article' | translate,
          'creator.analystic.microPost' | translate,
          'creator.analystic.video' | translate,
          'creator.analystic.course' | translate,
        ]"
        [selected]="menuIndex()"
        (selectedChange)="setMenuIndex($event)"
      />
    </ion-header>
    @for (round of round(); track round) {
      <ion-content>
        @if (asked.haveFailed()) {
          <app-list-state state="failed" (retry)="asked.again()" />
        }
        <div [hidden]="asked.haveFailed()">
          @if (kinds[menuIndex() - 1]; as kind) {
            <app-analystic-kind [type]="kind.type" />
          } @else {
            <app-analystic-all />
          }
        </div>
      </ion-content>
    } @empty {
      <ion-content><app-sign-in-first /></ion-content>
    }
  `,
  providers: [AskedTogether],
  styles: 'ion-content { --padding-top: 16px; }',
})
export class AnalysticPage {
  protected readonly asked = inject(AskedTogether);
  protected readonly kinds = countedKinds;
  protected readonly menuIndex = signal(0);
  /** Another one for each tab and each reader. */
  protected readonly round = rounds(this.menuIndex);

  protected setMenuIndex(index: number): void {
    this.menuIndex.set(index);
  }
}
