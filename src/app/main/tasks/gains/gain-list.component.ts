import { Component, input } from '@angular/core';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import type { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';

/** Points or experience that came or went. */
export interface Gain {
  name: string;
  prize_total: string;
  addtime: string;
}

@Component({
  selector: 'app-gain-list',
  imports: [DateFormatPipe, LongListComponent, RowOfDirective, SignInFirstComponent],
  template: `
    @if (token()) {
      <app-long-list shape="news" [list]="list()" [pull]="pull()">
        <ng-template [rowOf]="list()" let-gain>
          <div class="gain">
            <span class="grow">
              {{ gain.name }}
              <small>{{ gain.addtime | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}</small>
            </span>
            <b>{{ +gain.prize_total > 0 ? '+' : '' }}{{ gain.prize_total }}</b>
          </div>
        </ng-template>
      </app-long-list>
    } @else {
      <app-sign-in-first />
    }
  `,
  styles: `
    :host {
      --from: var(--vt-edge);
    }
    .gain {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 60px;
      padding: 8px var(--vt-edge);
    }
    small {
      display: block;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
    }
    small,
    b {
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class GainListComponent {
  readonly list = input.required<PagedList<Gain & { id: string }>>();
  readonly pull = input(true);
  protected readonly token = stored('token');
}
