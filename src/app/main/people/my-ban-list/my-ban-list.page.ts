import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { ownList } from '../../../service/own-list';
import { BanList } from './ban-list';
import { BannedRowComponent } from './banned-row.component';

/** Whom the reader has blocked, and the way to see them again. */
@Component({
  selector: 'app-my-ban-list',
  imports: [
    BannedRowComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header><app-page-bar [title]="'ucenter.text.myBanList' | translate" /></ion-header>
    <ion-content>
      <app-long-list [list]="list" shape="person" [msg]="'ucenter.text.nobodyBlocked' | translate">
        <ng-template [rowOf]="list" let-row>
          <app-banned-row hasFrame label="ucenter.text.unBan" [row]="row" (unbind)="list.unbind(row)" />
        </ng-template>
      </app-long-list>
    </ion-content>
  `,
})
export class MyBanListPage {
  protected readonly list = new BanList({ question: 'ucenter.text.unBan', done: 'common.tips.success' });

  constructor() {
    ownList(this.list);
  }
}
