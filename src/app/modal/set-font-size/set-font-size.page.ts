import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { EventService } from '../../service/event.service';
import { readingSizes, storedReadingSize } from '../../utils/reading-size';
import { storage } from '../../utils/storage';

/** The text size of detail pages. Open ones follow at once. */
@Component({
  selector: 'app-set-font-size',
  imports: [PageBarComponent, TranslatePipe],
  templateUrl: './set-font-size.page.html',
  styleUrl: './set-font-size.page.css',
})
export class SetFontSizePage {
  private readonly eventService = inject(EventService);
  protected readonly sizes = readingSizes;
  protected readonly chosen = signal(storedReadingSize());

  protected choose(size: string): void {
    this.chosen.set(size);
    storage.change('setting', { detailFontSize: size });
    this.eventService.setArticleFontSize({ code: '0', data: { size } });
  }
}
