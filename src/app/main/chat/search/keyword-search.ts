import { computed, signal } from '@angular/core';
import { map, type Observable, of } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { SingleRecord } from '../../../utils/single-record';

const nothing = { errcode: '0', msg: '', data: [] };

/**
 * What a page finds for the words that somebody types; the last request counts.
 *   protected readonly search = new KeywordSearch((keyword) => this.http.post('?route=…', { keyword }));
 *   <app-keyword-bar [search]="search" [placeholder]="…" />
 *   <app-list-state [list]="search.found" />
 */
export class KeywordSearch<Row> {
  readonly searchInput = signal('');
  /** From the first search until it is given up. */
  readonly searched = signal(false);
  readonly found = new SingleRecord<readonly Row[]>(() =>
    this.searchInput()
      ? this.request(this.searchInput()).pipe(map((answer) => ({ ...answer, data: answer.data ?? [] })))
      : of(nothing),
  );
  readonly result = computed(() => this.found.record() ?? []);

  constructor(private readonly request: (keyword: string) => Observable<ApiResponse<readonly Row[]>>) {}

  searchChange(text: string): void {
    this.searchInput.set(text);
    if (text) this.doSearch();
    else this.clear();
  }

  doSearch(): void {
    this.searched.set(true);
    this.found.load();
  }

  clear(): void {
    this.searchInput.set('');
    this.searched.set(false);
    this.found.forget();
  }
}
