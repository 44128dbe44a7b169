import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { AreaCodeRecord } from '../../../../contract/common/general';
import { HttpService } from '../../service/http.service';
import { whenOnline } from '../../utils/coming-back';

/** Where phones and people are from, in the reader's language. All who show them share one list. */
@Injectable({ providedIn: 'root' })
export class AreaCodes {
  private readonly http = inject(HttpService);
  private asked?: Promise<void>;

  readonly list = signal<readonly AreaCodeRecord[]>([]);
  readonly state = signal<'loading' | 'shown' | 'failed'>('loading');

  constructor() {
    whenOnline(() => this.state() === 'failed' && void this.load());
    inject(TranslateService).onLangChange.subscribe(() => {
      if (!this.list().length) return;
      this.list.set([]);
      void this.load();
    });
  }

  /** Completes with the list, which is empty when it can't be had now. */
  async load(): Promise<readonly AreaCodeRecord[]> {
    if (!this.list().length) await (this.asked ??= this.request().finally(() => (this.asked = undefined)));
    return this.list();
  }

  private async request(): Promise<void> {
    this.state.set('loading');
    const answer = await firstValueFrom(this.http.post('?route=common/general/get_area_codes', {})).catch(
      () => undefined,
    );
    const areas = answer?.errcode === '0' ? answer.data : null;
    this.list.set(areas ?? []);
    this.state.set(areas ? 'shown' : 'failed');
  }
}
