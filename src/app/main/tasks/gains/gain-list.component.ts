import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import type { PagedList } from '../../../utils/paged-list';
import { type Gain, GainRowComponent } from './gain-row.component';

/** What its reader has gained and spent. */
@Component({
  selector: 'app-gain-list',
  imports: [GainRowComponent, LongListComponent, RowOfDirective, TranslatePipe],
  template: `
    <!-- Rows without a button: keys can scroll them all the same. -->
    <app-long-list tabindex="0" shape="news" [list]="list()" [msg]="'wallet.text.noMoves' | translate">
      <ng-template [rowOf]="list()" let-gain><app-gain-row [gain]="gain" /></ng-template>
    </app-long-list>
  `,
  styles: `
    :host {
      --from: var(--vt-edge);
    }
  `,
})
export class GainListComponent {
  readonly list = input.required<PagedList<Gain & { id: string }>>();
}
