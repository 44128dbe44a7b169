import { Component, effect, type ElementRef, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { TabDirective } from '../../../../components/common/tab/tab.directive';
import { CommonService } from '../../../../service/common.service';
import type { HomeColumn } from '../../../../utils/records';
import { showLabel } from '../../../../utils/show-label';
import { HomeBadges } from '../home-badges';

const liveLabels = ['modal.label.live', 'home.text.live'];

/** The labels of the columns, with a mark on those that have something new. */
@Component({
  selector: 'app-column-strip',
  imports: [IconDirective, TabDirective, TranslatePipe],
  templateUrl: './column-strip.component.html',
  styleUrl: './column-strip.component.css',
})
export class ColumnStripComponent {
  private readonly common = inject(CommonService);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  protected readonly badges = inject(HomeBadges);

  readonly menus = input.required<readonly HomeColumn[]>();
  readonly activeIndex = input.required<number>();
  readonly selectMenu = output<number>();

  constructor() {
    // The strip begins at its first label, so only a change asks where the labels stand.
    let isBegun = false;
    effect(() => {
      this.menus();
      const index = this.activeIndex();
      if (isBegun) showLabel(this.strip().nativeElement, index);
      isBegun = true;
    });
  }

  protected isLive(column: HomeColumn): boolean {
    return this.badges.liveFlag() && liveLabels.includes(column.name);
  }

  protected async openEditColumns(): Promise<void> {
    const { EditColumnsPage } = await import('../../../../modal/edit-columns/edit-columns.page');
    await this.common.openModal({ component: EditColumnsPage });
  }
}
