import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { GainListComponent } from './gain-list.component';
import { experienceHistory } from './gains';

/** What has brought experience. */
@Component({
  selector: 'app-experience-details',
  imports: [GainListComponent, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'task.subtitle.experienceDetails' | translate" /></ion-header>
    <ion-content><app-gain-list [list]="list" /></ion-content>
  `,
})
export class ExperienceDetailsPage {
  protected readonly list = experienceHistory();
}
