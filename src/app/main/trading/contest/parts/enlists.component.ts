import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContestEnlistRow } from '../../../../../../contract/cms/plan_join';
import { EvenTabsComponent } from '../../../../components/common/even-tabs/even-tabs.component';
import { ListStateComponent } from '../../../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../../../components/common/user-avatar/user-avatar.component';
import { UserPages } from '../../../../components/people/user-pages';
import { DateFormatPipe } from '../../../../pipes/date-format.pipe';
import { HttpService } from '../../../../service/http.service';
import { PagedList } from '../../../../utils/paged-list';

const pageSize = 10;
/** The mark of each status, and how it looks. */
const marks: Record<string, [label: string, look: string]> = {
  1: ['tradeMatch.text.join1', 'yes'],
  2: ['tradeMatch.text.join1', 'yes'],
  3: ['tradeMatch.text.join3', ''],
  5: ['tradeMatch.text.join3', ''],
  4: ['tradeMatch.text.join4', 'no'],
};

/** Who has signed up for a contest, and who has quit. */
@Component({
  selector: 'app-enlists',
  imports: [DateFormatPipe, EvenTabsComponent, ListStateComponent, TranslatePipe, UserAvatarComponent],
  template: `
    <section class="sect">
      <app-even-tabs
        [labels]="['tradeMatch.text.enlisted' | translate, 'tradeMatch.text.quitters' | translate]"
        [(selected)]="tab"
      />
      @for (row of list().items(); track row.uid) {
        <button class="cell person" (click)="pages.gotoPerson(row)">
          <app-user-avatar [avatar]="row.mzqheadimg" />
          <b class="cut grow">{{ row.nickname }}</b>
          @if (tab()) {
            <span class="small ink-050 num"
              >{{ row.endtime | dateFormat: 'yyyy-MM-dd' }} {{ 'tradeMatch.text.quit' | translate }}</span
            >
          } @else if (marks[row.status]; as mark) {
            <span class="state-of {{ mark[1] }}">{{ mark[0] | translate }}</span>
          }
        </button>
      } @empty {
        <app-list-state
          [list]="list()"
          [rows]="3"
          [msg]="(tab() ? 'tradeMatch.text.noQuitters' : 'tradeMatch.text.noEnlisted') | translate"
        />
      }
      @if (list().items().length && isLastFull()) {
        <button class="tail accent" (click)="list().next()">{{ 'tradeMatch.text.more' | translate }}</button>
      }
    </section>
  `,
  styles: `
    .sect {
      padding: 0;
    }
    .cell {
      padding: 0 var(--vt-edge);
    }
  `,
})
export class EnlistsComponent {
  private readonly http = inject(HttpService);
  protected readonly pages = inject(UserPages);
  readonly code = input.required<string>();
  /** Counts up when the page wants it anew. */
  readonly turn = input(0);

  protected readonly tab = signal(0);
  protected readonly marks = marks;
  private readonly signUpList = this.listFrom('?route=cms/plan_join/search_enlists');
  private readonly quitList = this.listFrom('?route=cms/plan_join/search_end');
  protected readonly list = computed(() => (this.tab() ? this.quitList : this.signUpList).list);
  protected readonly isLastFull = computed(() => (this.tab() ? this.quitList : this.signUpList).isLastFull());

  constructor() {
    effect(() => {
      const list = this.list();
      if (list.state() === 'waiting') untracked(() => list.start());
    });
    // Whoever has signed up meanwhile joins the others.
    effect(() => {
      if (this.turn()) untracked(() => [this.signUpList, this.quitList].forEach(({ list }) => list.addNewest()));
    });
  }

  /** A list, and whether its last answer leaves more to ask for. */
  private listFrom(route: '?route=cms/plan_join/search_enlists' | '?route=cms/plan_join/search_end') {
    const isLastFull = signal(false);
    const list = new PagedList<ContestEnlistRow>({
      idOf: ({ uid }) => uid,
      load: (page) => this.http.post(route, { page, pageSize, proposal_code: this.code() }),
      arrange: (rows, page, isRefresh) => {
        if (isRefresh || page > 1) isLastFull.set(rows.length === pageSize);
        return rows;
      },
    });
    return { list, isLastFull };
  }
}
