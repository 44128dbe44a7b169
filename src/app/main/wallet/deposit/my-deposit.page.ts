import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownRecord } from '../../../service/own-record';

/** What the house keeps for the reader's circles while they exist. */
@Component({
  selector: 'app-my-deposit',
  imports: [DateFormatPipe, GroupedPipe, IonContent, IonHeader, ListStateComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'wallet.text.myDeposit' | translate" /></ion-header>
    <ion-content>
      @if (pledges.record()?.length) {
        <section class="moves">
          @for (pledge of pledges.record(); track pledge.id) {
            <button type="button" class="move" (click)="gotoCircle(pledge.group_id)">
              <span class="cut-2">{{ pledge.name }}</span>
              <b>{{ pledge.value | grouped }}</b>
              <span class="small">
                <span class="tag" [class.green]="pledge.is_returned === '1'">{{
                  (pledge.is_returned === '1' ? 'wallet.text.pledgeReturned' : 'wallet.text.pledgeHeld') | translate
                }}</span>
                {{ pledge.addtime | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}
              </span>
            </button>
          }
        </section>
      } @else {
        <app-list-state [list]="pledges" [msg]="'wallet.text.noPledges' | translate" />
      }
    </ion-content>
  `,
  styles: `
    .moves {
      margin-top: 16px;
    }
    .move {
      width: 100%;
      text-align: left;
    }
  `,
})
export class MyDepositPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly pledges = ownRecord(() => this.http.post('?route=members/deposit/get_pledges', {}));

  protected gotoCircle(id: string): void {
    this.common.gotoDetail('group-detail-new', { id }, { fullscreen: true });
  }
}
