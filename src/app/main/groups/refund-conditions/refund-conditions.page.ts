import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';

/** When gold coins that were paid for a circle come back. */
@Component({
  selector: 'app-refund-conditions',
  imports: [IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined">
      <app-page-bar [title]="'community.group.label.refund_conditions' | translate" />
    </ion-header>
    <ion-content class="card">
      <p>{{ 'community.group.label.refund_condition_list.01' | translate }}</p>
      <p>{{ 'community.group.label.refund_condition_list.02' | translate }}</p>
      <p>{{ 'community.group.label.refund_condition_list.03' | translate }}</p>
      <p>{{ 'community.group.label.refund_condition_list.04' | translate }}</p>
      <p>{{ 'community.group.label.refund_condition_list.05' | translate }}</p>
    </ion-content>
  `,
  styles: `
    p {
      margin: var(--vt-space-4) var(--vt-edge) 0;
    }
  `,
})
export class RefundConditionsPage {}
