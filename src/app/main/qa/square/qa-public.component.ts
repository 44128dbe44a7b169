import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { followPeople } from '../../../components/people/people';
import { HttpService } from '../../../service/http.service';
import { taking } from '../../../service/shared-records';
import { loadWhenShown } from '../../../service/shown-columns';
import { whenUserChanges } from '../../../service/user-changes';
import { PagedList } from '../../../utils/paged-list';
import { followQuestions, Questions, type ShownQuestion } from '../questions';
import { QaListItemComponent } from './qa-list-item.component';

/** Questions to everybody, the newest first. */
@Component({
  selector: 'app-qa-public',
  imports: [LongListComponent, QaListItemComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-long-list [list]="list" [msg]="'qa.label.noQuestions' | translate">
      <ng-template [rowOf]="list" let-question><app-qa-list-item [item]="question" /></ng-template>
    </app-long-list>
  `,
})
export class QaPublicComponent {
  private readonly http = inject(HttpService);
  private readonly questions = inject(Questions);
  /** Of the column of the home tab in which it stands. */
  readonly pageIndex = input<number>();

  protected readonly list = new PagedList<ShownQuestion>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http
        .post('?route=qa/question/search_all', { page, pageSize: 20, keywords: '' })
        .pipe(taking(this.questions.take)),
    refreshDelay: 1500,
  });

  constructor() {
    loadWhenShown(this.pageIndex, this.list);
    followQuestions(this.list);
    followPeople(this.list);
    whenUserChanges(() => this.list.start());
  }
}
