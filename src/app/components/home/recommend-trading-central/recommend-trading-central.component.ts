import { Component, inject, model, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Strategy } from '../../../../../contract/common/general';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenLanguageChanges } from '../../../service/language-changes';
import { whenOnline } from '../../../utils/coming-back';
import { IconDirective } from '../../common/icon/icon.directive';

/** Strategies between the posts. A card that is built anew takes over the list it had: `[(tcList)]`. */
@Component({
  selector: 'app-recommend-trading-central',
  imports: [IconDirective, MyDateTimePipe, TranslatePipe],
  template: `
    <section class="sect">
      <h2><svg icon="spark" class="i-20 accent"></svg>{{ 'community.text.recommend' | translate }}</h2>
      @for (item of tcList(); track item.id) {
        <button class="item" [class.mt_12]="!$first" (click)="gotoDetail(item)">
          <span class="small ink-050 row">
            <svg icon="trend" class="i-16"></svg>Trading Central<span>{{ item.addtime | myDateTime }}</span>
          </span>
          <b class="cut-2">{{ item.title }}</b>
          <span class="small accent">{{ 'community.text.viewDetails' | translate }}</span>
        </button>
      }
    </section>
  `,
  styles: `
    .sect {
      padding-bottom: 16px;
    }
    .item {
      display: block;
      width: 100%;
      padding: var(--vt-inset);
      border-radius: var(--vt-radius);
      background: var(--vt-sunken);
      text-align: left;
    }
    .mt_12 {
      margin-top: 12px;
    }
    .row {
      gap: 8px;
    }
    b {
      margin: 4px 0;
    }
  `,
})
export class RecommendTradingCentralComponent implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly tcList = model<readonly Strategy[]>([]);

  constructor() {
    whenOnline(() => this.tcList().length || this.load());
    whenLanguageChanges(() => this.load());
  }

  ngOnInit(): void {
    if (!this.tcList().length) this.load();
  }

  private load(): void {
    this.http.post('?route=common/general/get_strategies', {}).subscribe({
      next: ({ errcode, data }) => errcode === '0' && this.tcList.set(data ?? []),
      error: () => undefined,
    });
  }

  protected gotoDetail({ id }: Strategy): void {
    this.common.gotoDetail('recommend-trading-detail', { id }, { fullscreen: true });
  }
}
