import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';

/** Who has signed up for a circle; nobody can yet. */
@Component({
  selector: 'app-sign-up-list',
  imports: [IonContent, IonHeader, PageBarComponent],
  template: `
    <ion-header class="lined"><app-page-bar inHost title="sign-up-list" /></ion-header>
    <ion-content />
  `,
})
export class SignUpListPage {}
