import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { CommonService } from '../../../service/common.service';
import { decodeText } from '../../../utils/plain-text';
import { shownLanguage } from '../../../utils/shown-language';
import { ListTabsComponent } from '../parts/list-tabs.component';
import { earningsOf } from './profit-lists';
import { ProfitSingleComponent } from './profit-single.component';
import { type ProfitType, profitTypes } from './profit-types';

const kinds = profitTypes.slice(1);

/** All single earnings, one list for each kind. */
@Component({
  selector: 'app-profit-analystic-single',
  imports: [ListTabsComponent, ProfitSingleComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-list-tabs
      [title]="'common.pageTitle.singleArticleAnalysis' | translate"
      [labels]="labels()"
      [lists]="lists"
      [(selected)]="selected"
    >
      <ng-template [rowOf]="lists[0]!" let-earning><app-profit-single class="row-of" [data]="earning" /></ng-template>
    </app-list-tabs>
  `,
  styles: `
    .row-of {
      display: block;
      padding: 0 var(--vt-edge);
    }
  `,
})
export class ProfitAnalysticSinglePage {
  private readonly common = inject(CommonService);
  /** The kind that is open first: a `ProfitType` as JSON. */
  readonly type = input('');
  protected readonly selected = linkedSignal(() => placeOf(this.type()));
  protected readonly labels = computed(() => {
    shownLanguage();
    return kinds.map(({ label }) => this.common.getLangByPath(label));
  });
  protected readonly lists = kinds.map(({ profitType }) => earningsOf(profitType));
}

/** The first one for an address without a kind. */
function placeOf(type: string): number {
  try {
    const { listType } = JSON.parse(decodeText(type)) as Partial<ProfitType>;
    return Math.max(
      0,
      kinds.findIndex((kind) => kind.listType === listType),
    );
  } catch {
    return 0;
  }
}
