import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';

/** What one should know of a circle; nothing is written yet. */
@Component({
  selector: 'app-group-notes',
  imports: [IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'community.group.title.notes' | translate" /></ion-header>
    <ion-content />
  `,
})
export class GroupNotesPage {}
