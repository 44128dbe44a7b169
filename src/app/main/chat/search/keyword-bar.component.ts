/*
 * Joins a search box to a KeywordSearch that the page owns: typed text goes to searchChange, and
 * the searched flag decides whether the button searches or clears. The bar keeps no search state
 * of its own.
 */
import { Component, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import type { KeywordSearch } from './keyword-search';

/** The field of a `KeywordSearch`, with a button that searches at once or gives up. */
@Component({
  selector: 'app-keyword-bar',
  imports: [SearchBoxComponent, TranslatePipe],
  template: `
    <app-search-box
      [pause]="pause()"
      [text]="search().searchInput()"
      [placeholder]="placeholder()"
      (changed)="search().searchChange($event)"
    />
    @if (search().searched()) {
      <button type="button" class="btn text" (click)="search().clear()">{{ 'chat.text.cancel' | translate }}</button>
    } @else {
      <button type="button" class="btn text" (click)="searchNow()">{{ 'chat.text.search' | translate }}</button>
    }
  `,
  host: { class: 'find-bar' },
})
export class KeywordBarComponent {
  private readonly common = inject(CommonService);
  private readonly box = viewChild.required(SearchBoxComponent);
  /**
   * Leaving out found, the member typed by row, lets a search for any kind of row be passed in.
   */
  readonly search = input.required<Omit<KeywordSearch<unknown>, 'found'>>();
  readonly placeholder = input.required<string>();
  readonly pause = input(500);

  focus(): void {
    this.box().focus();
  }

  protected searchNow(): void {
    // Has to come before the check: searchInput is filled by the box's changed event, and
    // searchChange has then already started the search.
    this.box().report();
    if (this.search().searchInput()) return;
    // With no words this sends no request: it sets searched and loads an empty result.
    this.search().doSearch();
    this.common.openErrToast(this.common.getLangByPath('chat.text.searchPlaceholder'));
  }
}
