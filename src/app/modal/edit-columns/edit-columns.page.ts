import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { furtherMenus, groupMenu } from '../../components/home/further-menus';
import { defaultMenus, storedMenus } from '../../components/home/menus';
import { EventService } from '../../service/event.service';
import { HttpService } from '../../service/http.service';
import { ownRecord } from '../../service/own-record';
import type { HomeColumn } from '../../utils/records';
import { storage } from '../../utils/storage';

const isSame = (one: HomeColumn, other: HomeColumn) => one.module === other.module && one.code === other.code;

/** Chooses and sorts the columns of the home tab. What is not saved is forgotten. */
@Component({
  selector: 'app-edit-columns',
  imports: [IconDirective, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  templateUrl: './edit-columns.page.html',
  styleUrl: './edit-columns.page.css',
})
export class EditColumnsPage {
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);

  protected readonly sections = [
    { module: 'community', title: 'modal.label.community' },
    { module: 'group', title: 'home.text.group' },
    { module: 'news', title: 'modal.label.infomation' },
  ] as const;
  protected readonly editFlag = signal(false);
  protected readonly dragged = signal<HomeColumn | undefined>(undefined);
  /** A column of an older day that is offered no more can still be put back. */
  private readonly before = storedMenus();
  private readonly mine = signal<readonly HomeColumn[]>(this.before);
  private readonly groups = ownRecord(() =>
    this.http.post('?route=community/group/get', { page: 1, pageSize: 200, join: '1' }),
  );
  private readonly all = computed(() => {
    const offered = [
      ...defaultMenus(),
      ...furtherMenus(),
      ...this.before,
      ...(this.groups.record() ?? []).map(groupMenu),
    ];
    return offered.filter((column, place) => offered.findIndex((known) => isSame(known, column)) === place);
  });
  protected readonly channelList = computed(() => {
    const mine = this.mine();
    const addable = this.all().filter((column) => !mine.some((chosen) => isSame(chosen, column)));
    const of = (module: string) => addable.filter((column) => column.module === module);
    return { mine, community: of('community'), group: of('group'), news: of('news') };
  });

  protected toggleEdit(): void {
    if (this.editFlag()) this.save();
    this.editFlag.update((isEditing) => !isEditing);
  }

  protected remove(column: HomeColumn): void {
    this.mine.update((mine) => mine.filter((one) => one !== column));
  }

  protected add(column: HomeColumn): void {
    if (this.editFlag()) this.mine.update((mine) => [...mine, column]);
  }

  /** The first column is the community's home and stays the first. */
  protected startDragging(column: HomeColumn): void {
    if (this.editFlag() && column.page !== 'community') this.dragged.set(column);
  }

  protected drag(event: PointerEvent): void {
    const column = this.dragged();
    if (!column) return;
    const under = document.elementFromPoint(event.clientX, event.clientY)?.closest<HTMLElement>('[data-place]');
    const place = Number(under?.dataset['place'] ?? 0);
    if (place < 1 || this.mine()[place] === column) return;
    this.mine.update((mine) => mine.filter((one) => one !== column).toSpliced(place, 0, column));
  }

  private save(): void {
    const data = [...this.mine()];
    storage.write('menus', data);
    this.eventService.setEditColunms({ code: '0', msg: 'success', method: 'change', data });
  }
}
