import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import type { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { type Gain, GainRowComponent } from './gain-row.component';

/** What its reader has gained and spent. */
@Component({
  selector: 'app-gain-list',
  imports: [GainRowComponent, LongListComponent, RowOfDirective, SignInFirstComponent, TranslatePipe],
  template: `
    @if (token()) {
      <!-- Rows without a button: keys can scroll them all the same. -->
      <app-long-list tabindex="0" shape="news" [list]="list()" [msg]="'wallet.text.noMoves' | translate">
        <ng-template [rowOf]="list()" let-gain><app-gain-row [gain]="gain" /></ng-template>
      </app-long-list>
    } @else {
      <app-sign-in-first />
    }
  `,
  styles: `
    :host {
      --from: var(--vt-edge);
    }
  `,
})
export class GainListComponent {
  readonly list = input.required<PagedList<Gain & { id: string }>>();
  protected readonly token = stored('token');
}
