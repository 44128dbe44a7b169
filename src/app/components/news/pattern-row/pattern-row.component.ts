import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AutochartistItem } from '../../../../../contract/news/autochartist';
import { CalmSrcDirective } from '../../common/calm-src/calm-src.directive';
import { IconDirective } from '../../common/icon/icon.directive';
import { clockOf } from '../entry/news-entry';
import { isBullish } from '../pattern';

/** A chart pattern: when and where it was found, which way it points, what it promises, and its small picture. */
@Component({
  selector: 'app-pattern-row',
  imports: [CalmSrcDirective, IconDirective, TranslatePipe],
  template: `
    @let words = data().messages;
    <span class="lines">
      <span class="weigh">
        <time>{{ time() }}</time>
        <span class="tag" [class]="rises() ? 'red' : 'green'">
          {{ words.symbol_name }}&nbsp;{{ words.data_interval }}&nbsp;{{
            (rises() ? 'news.text.bullish' : 'news.text.bearish') | translate
          }}
          <svg [icon]="rises() ? 'up' : 'down'" class="i-12"></svg>
        </span>
      </span>
      <b>{{ words.pattern_name }}</b>
      <span class="ink-070 cut-3">{{ words.teaser }}</span>
    </span>
    <img alt="" decoding="async" [calmSrc]="data().thumbnail" />
  `,
  styleUrl: './pattern-row.component.css',
})
export class PatternRowComponent {
  readonly data = input.required<AutochartistItem>();
  protected readonly rises = computed(() => isBullish(this.data()));
  protected readonly time = computed(() => clockOf(this.data().generated));
}
