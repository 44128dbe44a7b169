import { Component, computed, effect, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { LoginUserMenuComponent } from '../../../../components/common/login-user-menu/login-user-menu.component';
import { RollingComponent } from '../../../../components/home/rolling/rolling.component';
import { RowOfDirective } from '../../../../components/long-list/row-of.directive';
import { CommonService } from '../../../../service/common.service';
import { EventService } from '../../../../service/event.service';
import { HttpService } from '../../../../service/http.service';
import { afterFirstScreen } from '../../../../utils/first-screen';
import { listening } from '../../../../utils/listening';
import type { HotWord } from '../../../../utils/records';
import { SingleRecord } from '../../../../utils/single-record';
import { storage } from '../../../../utils/storage';

const builtInWords: HotWord[] = [{ title: '俄罗斯乌克兰边境局势' }, { title: '美联储议息' }];

/** The home tab's first row: the side menu with what is unread, the search, the daily report and the way to publish. */
@Component({
  selector: 'app-home-head',
  imports: [IconDirective, LoginUserMenuComponent, RollingComponent, RowOfDirective, TranslatePipe],
  templateUrl: './home-head.component.html',
  styleUrl: './home-head.component.css',
})
export class HomeHeadComponent {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();

  /** They begin with those of the last time, until the server answers. */
  private readonly asked = new SingleRecord<HotWord[]>(() => this.http.post('?route=common/general/get_hot_words', {}));
  protected readonly hotWords = computed(() => {
    const words = this.asked.record() ?? this.lastWords;
    return words.length || this.asked.state() !== 'shown' ? words : builtInWords;
  });
  private readonly lastWords: readonly HotWord[] = storage.read('hotwords');
  private readonly messageCount = signal(0);
  private readonly totalChatUnread = signal(0);
  protected readonly totalMsgCount = computed(() => this.messageCount() + this.totalChatUnread());

  constructor() {
    void afterFirstScreen().then(() => this.asked.load());
    effect(() => {
      const words = this.asked.record();
      if (words) storage.write('hotwords', words);
    });
    this.vtOnListenEvent();
  }

  protected gotoSearch(): void {
    this.common.gotoDetail('search', null, { fullscreen: true });
  }

  /** The player answers the event. */
  protected playDailyReport(): void {
    this.eventService.setTabAirplayState({ code: '0' });
  }

  protected async openPublishMenu(event: Event): Promise<void> {
    const file = await import('../article-type-popover/article-type-popover.component');
    await this.common.openPopover(file.ArticleTypePopoverComponent, event);
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getUnreadMsg(), (count) => this.messageCount.set(Number(count) || 0));
    this.listen(this.eventService.getUnreadChatMsg(), (count) => this.totalChatUnread.set(Number(count) || 0));
  }
}
