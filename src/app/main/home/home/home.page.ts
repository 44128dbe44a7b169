import { Component, computed, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../../components/common/icon/icon.component';
import { LoginUserMenuComponent } from '../../../components/common/login-user-menu/login-user-menu.component';
import { defaultMenus } from '../../../components/home/default-menus';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import type { HomeColumn } from '../../../utils/records';
import { storage } from '../../../utils/storage';
import { ColumnComponent } from './column.component';

/** The first tab: a strip of columns over one page for each of them. */
@Component({
  selector: 'app-home',
  imports: [ColumnComponent, IconComponent, LoginUserMenuComponent, TranslatePipe],
  templateUrl: './home.page.html',
  styleUrl: './home.page.css',
})
export class HomePage {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly columns = viewChild.required<ElementRef<HTMLElement>>('columns');

  protected readonly menus = signal<readonly HomeColumn[]>(storedMenus());
  protected readonly activeIndex = signal(0);
  /** Columns that have been on the screen, be it in part. */
  protected readonly seen = signal<ReadonlySet<number>>(new Set([0]));
  protected readonly keys = computed(() => this.menus().map(({ module, code }, index) => `${index} ${module} ${code}`));

  protected openSearch(): void {
    this.common.gotoDetail('search', null, { fullscreen: true });
  }

  protected selectMenu(index: number): void {
    const { nativeElement: columns } = this.columns();
    const isNext = Math.abs(index - this.activeIndex()) === 1;
    columns.scrollTo({ left: index * columns.clientWidth, behavior: isNext ? 'smooth' : 'instant' });
  }

  /** A column counts as shown once the finger has let go of it. */
  protected onSlide(): void {
    const { scrollLeft, clientWidth } = this.columns().nativeElement;
    if (!clientWidth) return;
    const place = scrollLeft / clientWidth;
    this.seen.update((seen) => new Set([...seen, Math.floor(place + 0.01), Math.ceil(place - 0.01)]));
    const index = Math.round(place);
    if (Math.abs(place - index) * clientWidth < 1) this.changeSlide(index);
  }

  private changeSlide(index: number): void {
    if (index === this.activeIndex()) return;
    this.activeIndex.set(index);
    this.eventService.setActiveIndexOfHome({ code: '0', msg: 'success', activeIndex: index, method: 'change' });
  }
}

function storedMenus(): readonly HomeColumn[] {
  const stored = storage.read('menus');
  if (stored.length) return stored.filter(({ code }) => code !== 'recommend');
  const menus = defaultMenus();
  storage.write('menus', menus);
  return menus;
}
