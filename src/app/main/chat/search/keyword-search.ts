import { signal } from '@angular/core';
import type { Observable, Subscription } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { ListFace } from '../../../components/common/list-state/list-state.component';

/**
 * What a page finds for the words that somebody types; the last request counts.
 *   protected readonly search = new KeywordSearch((keyword) => this.http.post('?route=…', { keyword }));
 *   <app-keyword-bar [search]="search" [placeholder]="…" />
 */
export class KeywordSearch<Row> {
  readonly searchInput = signal('');
  /** From the first search until it is given up. */
  readonly searched = signal(false);
  readonly result = signal<readonly Row[]>([]);
  readonly state = signal<ListFace>('empty');
  private asked?: Subscription;

  constructor(private readonly request: (keyword: string) => Observable<ApiResponse<readonly Row[]>>) {}

  searchChange(text: string): void {
    this.searchInput.set(text);
    if (text) this.doSearch();
    else this.clear();
  }

  doSearch(): void {
    this.searched.set(true);
    this.asked?.unsubscribe();
    this.state.set('loading');
    this.asked = this.request(this.searchInput()).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0') this.result.set(data ?? []);
        this.state.set('empty');
      },
      error: () => this.state.set('failed'),
    });
  }

  clear(): void {
    this.asked?.unsubscribe();
    this.searchInput.set('');
    this.result.set([]);
    this.searched.set(false);
    this.state.set('empty');
  }
}
