import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { InvitationCode } from '../../../../../contract/members/invitation_code';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { PagedList } from '../../../utils/paged-list';
import { InvitationCardComponent } from './invitation-card.component';

const filters = [
  { type: '', label: 'invitation.label.whole' },
  { type: '0', label: 'invitation.label.notUsed' },
  { type: '1', label: 'invitation.label.used' },
  { type: '2', label: 'invitation.label.Expired' },
];

/** All codes that one ever had. */
@Component({
  selector: 'app-invitation-record',
  imports: [
    EvenTabsComponent,
    InvitationCardComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <ion-header>
      <app-page-bar [title]="'invitation.title.record' | translate" />
      <app-even-tabs [labels]="labels" [selected]="active()" (selectedChange)="choose($event)" />
    </ion-header>
    <ion-content>
      <app-long-list shape="post" [list]="codes">
        <ng-template [rowOf]="codes" let-code>
          <app-invitation-card isPast [code]="code" [countsUses]="filters[active()]?.type === '1'" />
        </ng-template>
      </app-long-list>
    </ion-content>
  `,
  styles: `
    app-long-list {
      padding-top: 16px;
    }
  `,
})
export class InvitationRecordPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly filters = filters;
  protected readonly labels = filters.map(({ label }) => this.common.getLangByPath(label));
  protected readonly active = signal(0);
  protected readonly codes = new PagedList<InvitationCode>({
    idOf: ({ code }) => code,
    load: (page) =>
      this.http.post('?route=members/invitation_code/my_code_history', {
        page,
        pageSize: 20,
        type: filters[this.active()]?.type ?? '',
      }),
    refreshDelay: 1500,
  });

  constructor() {
    ownList(this.codes);
  }

  protected choose(filter: number): void {
    if (filter === this.active()) return;
    this.active.set(filter);
    this.codes.start({ clear: true });
  }
}
