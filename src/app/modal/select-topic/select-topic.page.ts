import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Topic } from '../../../../contract/community/topic';
import { CalmSrcDirective } from '../../components/common/calm-src/calm-src.directive';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { Picking } from '../../components/picking/picking';
import { CountedPipe } from '../../pipes/counted.pipe';
import { MzqheadPipe } from '../../pipes/mzqhead.pipe';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';

/** The hottest topics, of which any number can be chosen. */
@Component({
  selector: 'app-select-topic',
  imports: [
    CalmSrcDirective,
    LongListComponent,
    MzqheadPipe,
    PickerFrameComponent,
    PickerRowComponent,
    CountedPipe,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <app-picker-frame [title]="'modal.title.selectTopic' | translate" (confirmed)="confirm()">
      <app-long-list [list]="list" shape="person" [pull]="false">
        <ng-template [rowOf]="list" let-topic>
          <app-picker-row [isChosen]="picking.has(topic)" (chosen)="picking.toggle(topic)">
            <img class="cov" alt="" [calmSrc]="topic.cover | mzqhead" />
            <span class="grow">
              <b class="cut">{{ topic.title }}</b>
              <small class="cut num"
                >{{ topic.readtimes | counted: ('modal.label.read' | translate) }}{{ 'common.label.comma' | translate
                }}{{ topic.article_count | counted: ('ucenter.text.countedPosts' | translate) }}</small
              >
            </span>
          </app-picker-row>
        </ng-template>
      </app-long-list>
    </app-picker-frame>
  `,
  styles: '.cov { --s: 40px; }',
})
export class SelectTopicPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly query = { order_by: 'hot', title: '', keyword: '', pageSize: 20 };
  protected readonly list = new PagedList<Topic>({
    idOf: ({ id }) => id,
    load: (page) => this.http.post('?route=community/topic/get', { ...this.query, page }),
  });
  protected readonly picking = new Picking({ rows: this.list.items, idOf: ({ id }) => id });

  constructor() {
    this.list.start();
  }

  protected confirm(): void {
    void this.common.closeModal(this.picking.answer());
  }
}
