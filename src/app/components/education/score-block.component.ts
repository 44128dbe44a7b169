import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CourseScores } from '../../../../contract/edu/course';
import { calRate } from './course-rules';

/** How a course is rated as a whole, and for what. */
@Component({
  selector: 'app-score-block',
  imports: [TranslatePipe],
  template: `
    <b class="num">{{ calRate(scores()) }}</b>
    <dl>
      @for (row of rows(); track row.label) {
        <div>
          <dt>{{ row.label | translate }}</dt>
          <dd>
            <i class="meter" [style.--done]="20 * +row.score + '%'"></i><span>{{ row.score || '--' }}</span>
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 16px;
      padding: 16px var(--vt-edge);
      background: var(--vt-card);
      border-bottom: var(--vt-hair) solid var(--vt-line);
    }
    b {
      font-size: var(--vt-text-hero);
      line-height: var(--vt-lead-hero);
    }
    dl {
      display: grid;
      grid-template-columns: auto 1fr;
      flex: 1;
      gap: 2px 8px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-070);
    }
    div {
      display: contents;
    }
    dd {
      display: flex;
      align-items: center;
      gap: 8px;
    }
    span {
      min-width: 1.5em;
      text-align: end;
      font-variant-numeric: tabular-nums;
    }
    .meter {
      flex: 1;
      margin: 0;
    }
  `,
})
export class ScoreBlockComponent {
  readonly scores = input.required<CourseScores>();
  protected readonly calRate = calRate;
  protected readonly rows = computed(() => {
    const { rate_of_content, rate_of_teacher, rate_of_logic } = this.scores();
    return [
      { label: 'education.text.practical', score: rate_of_content },
      { label: 'education.text.understand', score: rate_of_teacher },
      { label: 'education.text.clear', score: rate_of_logic },
    ];
  });
}
