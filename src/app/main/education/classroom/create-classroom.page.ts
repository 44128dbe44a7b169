import { Component, signal, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { loadAhead } from '../../../utils/load-ahead';
import { AllPage } from './all.page';
import { CreateAdvancedPage } from './create-advanced.page';
import { GetStartedPage } from './get-started.page';
import { MyStudyPage } from './my-study.page';
import { RealizeStrategyPage } from './realize-strategy.page';

/** Free lessons for those who write. Each tab begins anew when it's chosen. */
@Component({
  selector: 'app-create-classroom',
  imports: [
    AllPage,
    CreateAdvancedPage,
    EvenTabsComponent,
    GetStartedPage,
    IonHeader,
    MyStudyPage,
    PageBarComponent,
    RealizeStrategyPage,
    TranslatePipe,
  ],
  template: `
    <ion-header><app-page-bar [title]="'classroom.title.classroom' | translate" /></ion-header>
    <app-even-tabs
      [labels]="[
        'classroom.title.all' | translate,
        'classroom.title.getStarted' | translate,
        'classroom.title.createAdvanced' | translate,
        'classroom.title.realizeStrategy' | translate,
        'classroom.title.myStudy' | translate,
      ]"
      [selected]="menuIndex()"
      (selectedChange)="setMenuIndex($event)"
    />
    <div class="layers">
      @switch (menuIndex()) {
        @case (0) {
          <app-classroom-all class="ion-page" />
        }
        @case (1) {
          <app-get-started class="ion-page" />
        }
        @case (2) {
          <app-create-advanced class="ion-page" />
        }
        @case (3) {
          <app-realize-strategy class="ion-page" />
        }
        @case (4) {
          <app-my-study class="ion-page" />
        }
      }
    </div>
  `,
  styles: `
    .layers {
      position: relative;
      flex: 1;
    }
  `,
})
export class CreateClassroomPage {
  protected readonly menuIndex = signal(0);
  private readonly all = viewChild(AllPage);

  constructor() {
    loadAhead(() => import('./create-detail.page'));
  }

  ionViewWillEnter(): void {
    this.all()?.loadMyStudyData();
  }

  protected setMenuIndex(index: number): void {
    this.menuIndex.set(index);
  }
}
