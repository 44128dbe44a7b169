import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContentKind } from '../../../../../contract/members/content_count';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { HttpService } from '../../../service/http.service';
import { RangedFigures } from '../../../utils/ranged-figures';
import { KeyFigureComponent } from './key-figure.component';

const names = ['readnum', 'likenum', 'replynum', 'sharenum'] as const;
const totals = {
  readnum: 'total_readnum',
  likenum: 'total_likenum',
  replynum: 'total_replynum',
  sharenum: 'total_sharenum',
} as const;

/** How often the reader's content was read, liked, commented on and shared; with an `id` one piece of it. */
@Component({
  selector: 'app-analystic-data',
  imports: [KeyFigureComponent, ListStateComponent, TranslatePipe],
  template: `
    @if (figures.data(); as data) {
      <div class="cards-4">
        @for (name of names; track name) {
          <div>
            <app-key-figure
              [label]="labels()[name] | translate"
              [total]="data[totals[name]]"
              [today]="data.today_count[name]"
              [yesterday]="data.yesterday_count[name]"
            />
          </div>
        }
      </div>
    } @else {
      <app-list-state shape="news" [rows]="2" [list]="figures" />
    }
  `,
})
export class AnalysticDataComponent {
  private readonly http = inject(HttpService);
  readonly type = input<ContentKind>('');
  readonly id = input('');

  protected readonly names = names;
  protected readonly totals = totals;
  /** Courses are saved and rated. */
  protected readonly labels = computed(() => {
    const isCourse = Number(this.type()) === 4;
    return {
      readnum: 'creator.analystic.totalReadingVolume',
      likenum: isCourse ? 'creator.analystic.totalNumberFavorites' : 'creator.analystic.totalLikes',
      replynum: isCourse ? 'creator.analystic.totalNumberEvaluations' : 'creator.analystic.totalNumberComments',
      sharenum: 'creator.analystic.totalNumberShares',
    };
  });
  protected readonly figures = new RangedFigures(() => {
    const id = this.id();
    return this.http.post('?route=members/content_count/content_key_data', { type: this.type(), ...(id && { id }) });
  });
}
