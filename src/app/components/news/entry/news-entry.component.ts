import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StarsComponent } from '../../common/stars/stars.component';
import { isImportant, type NewsEntry } from './news-entry';

const weights = ['1', '2', '3'];

/**
 * One piece of news or one date: its time, how important it is, its words, its three figures, and what it favours and
 * weighs on. Markup that stands in place of the words has the attribute `words`.
 */
@Component({
  selector: 'app-news-entry',
  imports: [StarsComponent, TranslatePipe],
  template: `
    @let item = entry();
    <span class="weigh">
      @if (item.time) {
        <time>{{ item.time }}</time>
      }
      @if (hasWeight()) {
        <app-stars [value]="item.importance" [of]="3" />
      }
    </span>
    <ng-content select="[words]">
      <span class="words">{{ item.title }}</span>
    </ng-content>
    @if (item.figures.length) {
      <span class="values">
        @for (label of labels; track label) {
          <span>
            <b>{{ item.figures[$index] || '--' }}</b>
            {{ label | translate }}
          </span>
        }
      </span>
    }
    @if (effects().length) {
      <span class="pulls">
        @for (effect of effects(); track effect.label) {
          <span class="tag" [class]="effect.tone">{{ effect.label | translate }}: {{ effect.what }}</span>
        }
      </span>
    }
  `,
  styles: `
    :host,
    .words {
      display: block;
      text-align: start;
    }
    .words {
      margin-top: 4px;
      overflow-wrap: anywhere;
    }
    :host(.important) .words {
      font-weight: var(--vt-weight-strong);
    }
    .values b {
      overflow-wrap: anywhere;
    }
  `,
  host: { '[class.important]': 'isImportant(entry())' },
})
export class NewsEntryComponent {
  readonly entry = input.required<NewsEntry>();

  protected readonly isImportant = isImportant;
  protected readonly hasWeight = computed(() => weights.includes(this.entry().importance));
  protected readonly labels = ['news.text.previousValue', 'news.text.estimate', 'news.text.publishedValue'];
  protected readonly effects = computed(() => {
    const [favours, weighs] = this.entry().effect.split('|');
    const effects = [
      { label: 'news.text.benefit', what: favours, tone: 'red' },
      { label: 'news.text.bad', what: weighs, tone: 'green' },
    ];
    return effects.filter(({ what }) => what);
  });
}
