import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FlashNewsItem } from '../../../../../contract/news/flash';
import { IconDirective } from '../../common/icon/icon.directive';
import { flashEntry } from '../entry/news-entry';
import { NewsEntryComponent } from '../entry/news-entry.component';

/** A flash in the stream: a point on the line of the day, the news, and the way to its poster. */
@Component({
  selector: 'app-flash-row',
  imports: [IconDirective, NewsEntryComponent, TranslatePipe],
  template: `
    @if (isLinked()) {
      <button type="button" class="open" (click)="opened.emit()"><app-news-entry [entry]="entry()" /></button>
    } @else {
      <app-news-entry [entry]="entry()" />
    }
    <button type="button" class="tap share" [attr.aria-label]="'news.text.share' | translate" (click)="shared.emit()">
      <svg icon="share" class="i-16"></svg>{{ shareText() }}
    </button>
  `,
  styleUrl: './flash-row.component.css',
  host: { '[class.important]': "data().IMPT_LEVEL === '3'" },
})
export class FlashRowComponent {
  readonly data = input.required<FlashNewsItem>();
  /** A tap opens the whole text. */
  readonly isLinked = input(true);
  /** Stands beside the icon. */
  readonly shareText = input('');
  readonly opened = output<void>();
  readonly shared = output<void>();
  protected readonly entry = computed(() => flashEntry(this.data()));
}
