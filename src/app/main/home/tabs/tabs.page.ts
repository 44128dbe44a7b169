import { Component, inject, signal } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { TabDirective } from '../../../components/common/tab/tab.directive';
import { CommonService } from '../../../service/common.service';
import { isTimeFor } from '../../../utils/first-screen';

interface Tab {
  path: string;
  icon: IconName;
  label: string;
}

/**
 * The tab bar and the roots of its four tabs, which all stay alive. The toolkit's own tabs would bring every toolkit
 * part that any page uses into the first download.
 */
@Component({
  selector: 'app-tabs',
  imports: [IconDirective, IonRouterOutlet, TabDirective, TranslatePipe],
  templateUrl: './tabs.page.html',
  styleUrl: './tabs.page.css',
})
export class TabsPage {
  private readonly common = inject(CommonService);
  protected readonly isTimeFor = isTimeFor;
  protected readonly selected = signal('');
  protected readonly tabs: Tab[] = [
    { path: 'home', icon: 'home', label: 'tabs.text.home' },
    { path: 'education', icon: 'learn', label: 'tabs.text.education' },
    { path: 'ranking', icon: 'rank', label: 'tabs.text.ranking' },
    { path: 'ucenter', icon: 'me', label: 'tabs.text.ucenter' },
  ];

  protected select(path: string): void {
    if (path !== this.selected()) this.common.showTab(path);
  }
}
