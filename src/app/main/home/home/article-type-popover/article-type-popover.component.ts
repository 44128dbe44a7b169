import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import type { IconName } from '../../../../components/common/icon/icons';
import { readContest, timeOf } from '../../../../components/contest/contest-document';
import { CommonService, type QueryParams } from '../../../../service/common.service';

/** The contest whose topics stand in the menu. */
const finalCode = 'trade_final_1';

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
      @for (entry of contestEntries; track entry.label) {
        <button [class.coming]="!tradingEntry()" (click)="open(entry)">
          <svg [icon]="entry.icon" class="i-20"></svg>{{ entry.label | translate }}
        </button>
      }
    </div>
  `,
  styles: `
    .menu {
      width: auto;
      box-shadow: none;
    }
    /* The menu gets its place before the contest is known, and is as wide as it will be. */
    .coming {
      visibility: hidden;
      height: 0;
      min-height: 0;
      padding-block: 0;
    }
  `,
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
    const contest = await readContest(finalCode).catch(() => undefined);
    const now = Date.now();
    this.tradingEntry.set(timeOf(contest?.warm_time) < now && now < timeOf(contest?.propaganda_time));
  }
}
