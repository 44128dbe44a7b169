/*
 * Shows sample entries for circles, messages and news, fed partly by constants and partly by
 * objects that bring their own data. The flash rows are fixed records, while the calendar is an
 * `EconomicCalendar` told to load as soon as the board is constructed. The open methods lead away
 * from the board: two import a dialog page on demand and pass it to `CommonService`, the others
 * navigate by path.
 */
import { Component, inject, signal } from '@angular/core';
import type { FlashNewsItem } from '../../../../../../contract/news/flash';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { StarsComponent } from '../../../../components/common/stars/stars.component';
import { LiveCourses } from '../../../../components/live/live-courses';
import { CalendarHeadComponent } from '../../../../components/news/calendar/calendar-head.component';
import { EconomicCalendar } from '../../../../components/news/calendar/economic-calendar';
import { NewsEntryComponent } from '../../../../components/news/entry/news-entry.component';
import { FlashRowComponent } from '../../../../components/news/flash/flash-row.component';
import { CommonService } from '../../../../service/common.service';
import { face, scene } from '../pictures';

/**
 * Blank figures for a flash item that is plain text. An item spreads this first, so that fields
 * written after it win.
 */
const quiet = { NEWSTYPE: '1', NEWS_ANAL: '', PREV_VAL: '', FOCST_VAL: '', CURR_VAL: '' };
/**
 * The two records cover both shapes: the first has a previous and a forecast value but an empty
 * current one, the second takes all its blank figures from `quiet`.
 */
const flashes: FlashNewsItem[] = [
  {
    NEWSID: '1',
    NEWSTYPE: '118',
    IMPT_LEVEL: '3',
    PUBLISHTIME: '2027-01-01 09:45:00',
    NEWS_TITLE: '中国 12 月官方制造业采购经理指数 50.4，重回扩张区间',
    NEWS_ANAL: '铜、人民币|美元|',
    PREV_VAL: '49.9',
    FOCST_VAL: '50.1',
    CURR_VAL: '',
  },
  {
    ...quiet,
    NEWSID: '2',
    IMPT_LEVEL: '2',
    PUBLISHTIME: '2027-01-01 09:20:00',
    NEWS_TITLE: '央行开展 2,180 亿元 7 天期逆回购操作，利率持平',
  },
];

/** What recurs in circles, messages and news: the classes of `theme/areas.css`, and the parts of `components/news`. */
@Component({
  selector: 'app-areas-board',
  imports: [CalendarHeadComponent, FlashRowComponent, IconDirective, NewsEntryComponent, StarsComponent],
  templateUrl: './areas.component.html',
})
export class AreasBoardComponent {
  private readonly common = inject(CommonService);
  protected readonly liveCourses = inject(LiveCourses);
  protected readonly face = face;
  protected readonly scene = scene;
  /**
   * May hold a number or a string, so whoever reads it has to cope with both.
   */
  protected readonly rate = signal<number | string>(4);
  protected readonly flashes = flashes;
  /**
   * Made with `new` instead of being injected, so each board has its own calendar.
   */
  protected readonly calendar = new EconomicCalendar();

  constructor() {
    this.calendar.load();
  }

  protected async openFlashNews(): Promise<void> {
    // The dynamic import runs at the tap. Later taps get the same module back, as the module
    // system keeps it once loaded.
    const { InfoModalPage: component } = await import('../../../../modal/info-modal/info-modal.page');
    await this.common.openModal({ component, cssClass: 'modal-60 no-safe-area-top', id: 'liveInfoModal' });
  }

  protected openLiveCourses(): void {
    // The second argument is null because the title goes in the third. The title is looked up at
    // each tap, not once for the board.
    this.common.gotoDetail('tabs/education/course-list', null, {
      name: this.common.getLangByPath('education.title.interaction'),
    });
  }

  protected async openTeacher(): Promise<void> {
    const { TeacherAdvisePage: component } = await import('../../../../modal/teacher-advise/teacher-advise.page');
    await this.common.openModal({ component, componentProps: { id: '1' }, cssClass: 'modal-60 no-safe-area-top' });
  }

  protected openClassroom(): void {
    this.common.gotoDetail('creator/create-classroom');
  }

  protected openPlaylist(): void {
    this.common.gotoDetail('airplay-list');
  }

  protected openEncyclopedia(): void {
    this.common.gotoDetail('tabs/education/encyclopedia');
  }
}
