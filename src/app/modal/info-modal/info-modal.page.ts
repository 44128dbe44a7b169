import { Component, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { FlashListComponent } from '../../components/news/flash/flash-list.component';

/**
 * Flash news over a live room:
 *   openModal({ component: InfoModalPage, cssClass: 'modal-60 no-safe-area-top', id: 'liveInfoModal' })
 */
@Component({
  selector: 'app-info-modal',
  imports: [FlashListComponent, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined">
      <app-page-bar isDialog [title]="'education.text.724FlashNews' | translate" />
    </ion-header>
    <ion-content><app-flash-list host="dialog" /></ion-content>
  `,
})
export class InfoModalPage {
  private readonly list = viewChild.required(FlashListComponent);

  ionViewDidEnter(): void {
    this.list().stream.start();
  }
}
