import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Group } from '../../../../contract/community/group';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { Picking } from '../../components/picking/picking';
import { MzqheadPipe } from '../../pipes/mzqhead.pipe';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';
import { stored } from '../../utils/stored';

/** The circles in which the author may post, of which one is chosen. */
@Component({
  selector: 'app-select-group-list',
  imports: [ListStateComponent, MzqheadPipe, PickerFrameComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'community.group.label.my_circle' | translate"
      [isDisabled]="list.state() === 'loading'"
      (confirmed)="confirm()"
    >
      @for (group of list.items(); track group.id) {
        <app-picker-row isSingle [isChosen]="picking.has(group)" (chosen)="picking.toggle(group)">
          <img class="cov" alt="" loading="lazy" [src]="group.cover | mzqhead" />
          <span class="grow">
            <b class="cut">{{ group.name }}</b>
            <small class="cut">{{
              'modal.label.create' | translate: { type: group.topic_type, name: founder(group) }
            }}</small>
          </span>
        </app-picker-row>
      } @empty {
        <app-list-state [list]="list" />
      }
    </app-picker-frame>
  `,
  styles: '.cov { --s: 40px; }',
})
export class SelectGroupListPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly userinfo = stored('userinfo');
  /** Those that the post is in already. */
  readonly selectedGroup = input<readonly { id: string }[]>([]);

  private readonly query = { page: '1', pageSize: '200', sort_type: 'hot', join: '1', type_mine: 'add_article' };
  protected readonly list = new PagedList<Group>({
    idOf: ({ id }) => id,
    load: () => this.http.post('?route=community/group/get', this.query),
    arrange: (groups) => {
      this.picking.mark(this.selectedGroup().map(({ id }) => id));
      return groups;
    },
  });
  protected readonly picking = new Picking({ rows: this.list.items, idOf: ({ id }) => id, isSingle: () => true });

  constructor() {
    this.list.start();
  }

  protected founder({ create_uid, create_uinfo }: Group): string {
    return create_uid === this.userinfo()?.uid ? this.common.getLangByPath('modal.label.me') : create_uinfo.nickname;
  }

  protected confirm(): void {
    void this.common.closeModal(this.picking.answer());
  }
}
