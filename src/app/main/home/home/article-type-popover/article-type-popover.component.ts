import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import type { IconName } from '../../../../components/common/icon/icons';
import { CommonService, type QueryParams } from '../../../../service/common.service';
import { FILES_BASE_URL } from '../../../../utils/constants';
import { parseDate } from '../../../../utils/dates';

const contestFile = `${FILES_BASE_URL}/vantorelle/mz_trade_match/trade_final_1/trade-match-result.json`;

interface Entry {
  label: string;
  icon: IconName;
  path: string;
  query?: QueryParams;
}
const entries: Entry[] = [
  { label: 'community.text.microPost', icon: 'pen', path: 'community/submit-weitie-v2' },
  { label: 'community.text.specialColumn', icon: 'doc', path: 'community/submit-haowen' },
  { label: 'qa.label.ask', icon: 'help', path: 'qa/ask' },
];
const contestEntry = (label: string, icon: IconName, topics: string): Entry => ({
  label,
  icon,
  path: 'community/submit-weitie-v2',
  query: { topic: encodeURIComponent(topics) },
});
const contestEntries = [
  contestEntry('community.text.finalsStrategy', 'trend', '#第一届年度总决赛# #总决赛交易策略#'),
  contestEntry('community.text.finalsChat', 'talk', '#第一届年度总决赛# #总决赛比赛聊天室#'),
];

/** What can be published; during a contest's finals also into its two topics. */
@Component({
  selector: 'app-article-type-popover',
  imports: [IconDirective, TranslatePipe],
  template: `
    <div class="menu">
      @for (entry of entries; track entry.label) {
        <button (click)="open(entry)"><svg [icon]="entry.icon" class="i-20"></svg>{{ entry.label | translate }}</button>
      }
      @if (tradingEntry()) {
        @for (entry of contestEntries; track entry.label) {
          <button (click)="open(entry)">
            <svg [icon]="entry.icon" class="i-20"></svg>{{ entry.label | translate }}
          </button>
        }
      }
    </div>
  `,
  styles: '.menu { width: auto; box-shadow: none; }',
})
export class ArticleTypePopoverComponent {
  private readonly common = inject(CommonService);
  protected readonly entries = entries;
  protected readonly contestEntries = contestEntries;
  protected readonly tradingEntry = signal(false);

  constructor() {
    this.common.prepare('community/submit-haowen');
    void this.loadContest();
  }

  /** The menu fades away over the page that comes. */
  protected open({ path, query }: Entry): void {
    void this.common.closePopover();
    this.common.gotoDetail(path, query, { needlogin: true, fullscreen: true });
  }

  /** Without the file there is no contest. */
  private async loadContest(): Promise<void> {
    const answer = await fetch(`${contestFile}?ran=${Date.now()}`).catch(() => undefined);
    if (answer?.status !== 200) return;
    const { warm_time = '', propaganda_time = '' } = (await answer.json().catch(() => ({}))) as Record<string, string>;
    if (warm_time && propaganda_time) this.tradingEntry.set(isBetween(warm_time, propaganda_time));
  }
}

const isBetween = (from: string, to: string) => timeOf(from) < Date.now() && Date.now() < timeOf(to);
const timeOf = (text: string) => parseDate(text)?.getTime() ?? NaN;
