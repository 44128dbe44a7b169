import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FlashNewsItem } from '../../../../../contract/news/flash';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { whenLanguageChanges } from '../../../service/language-changes';
import { thisDay } from '../../../utils/looked-at';
import { IconDirective } from '../../common/icon/icon.directive';
import { LongListComponent } from '../../long-list/long-list.component';
import { RowOfDirective } from '../../long-list/row-of.directive';
import { ImportantSwitchComponent } from '../important-switch/important-switch.component';
import { sharePoster } from '../share-poster';
import { FlashRowComponent } from './flash-row.component';
import { FlashStream } from './flash-stream';
import { openFlash } from './open-flash';

/** In which the live room's list differs: nobody leaves the room for a detail page, and its switch takes its time. */
const roomSwitch = 1000;
const shareTexts = { column: '', page: 'news.text.share', dialog: 'education.text.share' };

/**
 * The stream of flash news inside an `ion-content`: as a column of the home tab, as a page, and as a dialog of live rooms.
 * Whoever shows it says when it starts: `list().stream.start()`.
 */
@Component({
  selector: 'app-flash-list',
  imports: [
    DateFormatPipe,
    FlashRowComponent,
    IconDirective,
    ImportantSwitchComponent,
    LongListComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './flash-list.component.html',
  styleUrl: './flash-list.component.css',
})
export class FlashListComponent {
  private readonly common = inject(CommonService);

  readonly host = input.required<'column' | 'page' | 'dialog'>();

  readonly stream = new FlashStream('load');
  protected readonly toggleStatus = signal(false);
  protected readonly toggleDisabled = signal(false);
  /** Unix seconds. */
  protected readonly today = computed(() => thisDay() / 1000);
  protected readonly isImportant = ({ IMPT_LEVEL }: FlashNewsItem): boolean => IMPT_LEVEL === '3';
  /** Beside the icon. */
  protected readonly shareText = computed(() => shareTexts[this.host()]);

  constructor() {
    whenLanguageChanges(() => this.stream.start());
  }

  protected toggle(): void {
    const flip = () => this.toggleStatus.update((isOn) => !isOn);
    if (this.host() !== 'dialog') {
      flip();
      return;
    }
    if (this.toggleDisabled()) return;
    this.toggleDisabled.set(true);
    setTimeout(() => {
      flip();
      this.toggleDisabled.set(false);
    }, roomSwitch);
  }

  protected gotoDetail(item: FlashNewsItem): void {
    openFlash(item, this.common);
  }

  protected async openShareModal(item: FlashNewsItem): Promise<void> {
    const isInRoom = this.host() === 'dialog';
    const answer = await sharePoster(this.common, item, item.NEWSTYPE, isInRoom ? 'liveNewsShareModal' : undefined);
    // The reader has gone on to the editor, over which no dialog may lie.
    if (isInRoom && answer === 'closeModal') {
      await this.common.closeModal(undefined, undefined, 'liveInfoModal').catch(() => undefined);
    }
  }
}
