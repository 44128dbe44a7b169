import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { followPeople } from '../../../components/people/people';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { HttpService } from '../../../service/http.service';
import { sitInList } from '../sit/sit-ins';
import { QaListItemSitComponent } from './qa-list-item-sit.component';

/** Paid answers that others may pay to read. */
@Component({
  selector: 'app-qa-sit',
  imports: [LongListComponent, QaListItemSitComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-long-list [list]="list" [msg]="'qa.label.noSitIns' | translate">
      <ng-template [rowOf]="list" let-item><app-qa-list-item-sit [item]="item" /></ng-template>
    </app-long-list>
  `,
})
export class QaSitComponent {
  private readonly http = inject(HttpService);
  protected readonly list = sitInList((page) => this.http.post('?route=qa/visit/search', { page, pageSize: 20 }));

  constructor() {
    followPeople(this.list, ({ answer_uid }) => answer_uid);
  }
}
