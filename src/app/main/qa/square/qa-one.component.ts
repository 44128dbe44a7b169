import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaOfferingAnswerer } from '../../../../../contract/qa/question';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { followPeople } from '../../../components/people/people';
import type { QaCastingFilter } from '../../../components/qa/dialog-answers';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { PagedList } from '../../../utils/paged-list';
import { QaListItemOneComponent } from './qa-list-item-one.component';

const everybody = { pageSize: 20, keywords: '', price_range: '', tag: '', consult_range: '', rate_score: '' };

/** Who takes paid questions, found by price, subject, experience and rating. */
@Component({
  selector: 'app-qa-one',
  imports: [IconDirective, LongListComponent, QaListItemOneComponent, RowOfDirective, TranslatePipe],
  template: `
    <div class="filter">
      <b>{{ 'qa.label.recommend' | translate }}{{ 'qa.label.answerUser' | translate }}</b>
      <button type="button" class="tap" (click)="openQaCasting()">
        <svg icon="funnel" class="i-16"></svg>{{ 'qa.label.screen' | translate }}
        @if (countChosen(); as count) {
          <span class="tag blue">{{ count }}</span>
        }
      </button>
    </div>
    <app-long-list shape="media" [list]="list" [msg]="'qa.label.noAnswerers' | translate">
      <ng-template [rowOf]="list" let-answerer><app-qa-list-item-one [item]="answerer" /></ng-template>
    </app-long-list>
  `,
  styles: `
    .filter {
      display: flex;
      align-items: center;
      min-height: 44px;
      padding-left: var(--vt-edge);
      background: var(--vt-card);
    }
    b {
      flex: 1;
      font-size: var(--vt-text-title);
    }
    .tap {
      gap: 4px;
      padding: 0 16px;
      font-size: var(--vt-text-small);
      color: var(--vt-font-color-070);
    }
  `,
})
export class QaOneComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly qa_params = signal(everybody);
  protected readonly countChosen = computed(() => {
    const { keywords, price_range, tag, consult_range, rate_score } = this.qa_params();
    return [keywords, price_range, tag, consult_range, rate_score].filter(Boolean).length;
  });

  protected readonly list = new PagedList<QaOfferingAnswerer>({
    idOf: ({ uid }) => uid,
    load: (page) => this.http.post('?route=qa/question/recommend_answer', { ...this.qa_params(), page }),
    refreshDelay: 1500,
  });

  constructor() {
    this.list.start();
    followPeople(this.list);
    whenUserChanges(() => this.list.start());
  }

  protected async openQaCasting(): Promise<void> {
    const { QaCastingPage } = await import('../../../modal/qa-casting/qa-casting.page');
    const componentProps = { qa_params: this.qa_params() };
    const cssClass = 'modal-80 no-safe-area-top';
    await this.common.openModal(
      { component: QaCastingPage, componentProps, cssClass },
      ({ data }: DialogAnswer<QaCastingFilter>) => {
        if (!data) return;
        const { keyword: keywords, price: price_range, label: tag, consultation, evaluate: rate_score } = data;
        this.qa_params.set({ pageSize: 10, keywords, price_range, tag, consult_range: consultation, rate_score });
        this.list.start({ clear: true });
      },
    );
  }
}
