import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaSitItem } from '../../../../../contract/qa/visit';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { followPeople } from '../../../components/people/people';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { PagedList } from '../../../utils/paged-list';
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
  protected readonly list = new PagedList<QaSitItem>({
    idOf: ({ id }) => id,
    load: (page) => this.http.post('?route=qa/visit/search', { page, pageSize: 20 }),
    refreshDelay: 1500,
  });

  constructor() {
    this.list.start();
    followPeople(this.list, ({ answer_uid }) => answer_uid);
    whenUserChanges(() => this.list.start());
  }
}
