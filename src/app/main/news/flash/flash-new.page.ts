import { Component, viewChild, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { FlashListComponent } from '../../../components/news/flash/flash-list.component';

/** Flash news for whom the home tab has no such column. */
@Component({
  selector: 'app-flash-new',
  imports: [FlashListComponent, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'home.text.flash-news' | translate" /></ion-header>
    <ion-content><app-flash-list host="page" /></ion-content>
  `,
})
export class FlashNewPage implements OnInit {
  private readonly list = viewChild.required(FlashListComponent);

  ngOnInit(): void {
    this.list().stream.start();
  }
}
