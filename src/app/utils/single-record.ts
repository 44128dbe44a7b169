import { signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import { whenOnline } from './coming-back';

/**
 * The one record that a page shows. A lost line leaves a way on; what the server refuses, about which the API client has
 * told the reader, leaves the page empty until he signs in.
 *   protected readonly article = new SingleRecord(() => this.http.post('?route=…', { id }));
 *   @if (article.record(); as entry) { … } @else if (article.state() !== 'shown') { <app-list-state [state]="article.state()" (retry)="article.load()" /> }
 */
export class SingleRecord<Record> {
  readonly record = signal<Record | undefined>(undefined);
  readonly state = signal<'loading' | 'shown' | 'failed'>('loading');

  constructor(private readonly request: () => Observable<ApiResponse<Record>>) {
    whenOnline(() => this.state() !== 'loading' && !this.record() && this.load());
  }

  load(): void {
    this.state.set('loading');
    this.request().subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) this.record.set(data);
        this.state.set('shown');
      },
      error: () => this.state.set('failed'),
    });
  }
}
