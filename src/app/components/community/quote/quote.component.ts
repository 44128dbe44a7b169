import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ArticleQuote, QuoteModule } from '../../../../../contract/community/article';
import { CalmSrcDirective } from '../../common/calm-src/calm-src.directive';
import { FaceTextDirective } from '../face-text/face-text.directive';

const kinds: Record<QuoteModule, string> = {
  news_aritcle: 'community.quote.news_aritcle',
  community_article: 'community.quote.community_article',
  live_arrangement: 'community.quote.live_arrangement',
  edu_course: 'community.quote.edu_course',
  qa_question: 'community.quote.qa_question',
};

/** What a post quotes. It fills the `block quote` button that opens it. */
@Component({
  selector: 'app-quote',
  imports: [CalmSrcDirective, FaceTextDirective, TranslatePipe],
  template: `
    @if (quote().image; as address) {
      <img alt="" loading="lazy" decoding="async" [calmSrc]="address" />
    }
    <span class="cut-2 opening" [class.alone]="!quote().image" [faceText]="quote().title">
      @if (kind(); as kind) {
        <span class="tag">{{ kind | translate }}</span>
      }
    </span>
  `,
  styles: `
    :host {
      display: contents;
    }
    .opening {
      overflow-wrap: anywhere;
    }
    .alone {
      padding: 4px;
    }
  `,
})
export class QuoteComponent {
  readonly quote = input.required<ArticleQuote>();
  /** Says what is quoted, such as a post. */
  readonly hasKind = input(true);
  protected readonly kind = computed<string | undefined>(() =>
    this.hasKind() ? kinds[this.quote().module] : undefined,
  );
}
