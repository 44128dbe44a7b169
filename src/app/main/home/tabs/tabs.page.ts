import { Component } from '@angular/core';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { IonTabs } from '@ionic/angular/ion-tabs';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../components/common/icon/icon.component';
import type { IconName } from '../../../components/common/icon/icons';

interface Tab {
  path: string;
  icon: IconName;
  label: string;
}

/** The tab bar and the roots of its four tabs. */
@Component({
  selector: 'app-tabs',
  imports: [IconComponent, IonLabel, IonTabBar, IonTabButton, IonTabs, TranslatePipe],
  template: `
    <ion-tabs>
      <ion-tab-bar slot="bottom">
        @for (tab of tabs; track tab.path) {
          <ion-tab-button [tab]="tab.path">
            <svg [icon]="tab.icon"></svg>
            <ion-label>{{ tab.label | translate }}</ion-label>
          </ion-tab-button>
        }
      </ion-tab-bar>
    </ion-tabs>
  `,
})
export class TabsPage {
  protected readonly tabs: Tab[] = [
    { path: 'home', icon: 'home', label: 'tabs.text.home' },
    { path: 'education', icon: 'learn', label: 'tabs.text.education' },
    { path: 'ranking', icon: 'rank', label: 'tabs.text.ranking' },
    { path: 'ucenter', icon: 'me', label: 'tabs.text.ucenter' },
  ];
}
