import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupMember } from '../../../../contract/community/group';
import { MemberRoleComponent } from '../../components/groups/member-role.component';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { PersonLineComponent } from '../../components/people/person-line.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { Picking } from '../../components/picking/picking';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';

/** The members of a circle, of whom one is chosen to be mentioned. Closes with him. */
@Component({
  selector: 'app-group-at-modal',
  imports: [
    LongListComponent,
    MemberRoleComponent,
    PersonLineComponent,
    PickerFrameComponent,
    PickerRowComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  template: `
    <app-picker-frame [title]="'community.group.title.mention' | translate" (confirmed)="confirm()">
      <app-long-list shape="person" [list]="items">
        <ng-template [rowOf]="items" let-item let-index="index">
          <app-picker-row isSingle [isChosen]="picking.has(item)" (chosen)="doSelect(index, item)">
            <app-person-line [user]="item" /><app-member-role [member]="item" />
          </app-picker-row>
        </ng-template>
      </app-long-list>
    </app-picker-frame>
  `,
})
export class GroupAtModalPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly groupId = input.required<string>();

  protected readonly items = new PagedList<GroupMember>({
    idOf: ({ uid }) => uid,
    load: (page) =>
      this.http.post('?route=community/group/get_member', { group_id: this.groupId(), page, pageSize: 30 }),
    refreshDelay: 1500,
  });
  protected readonly picking = new Picking({ rows: this.items.items, idOf: ({ uid }) => uid, isSingle: () => true });

  ngOnInit(): void {
    this.items.start();
  }

  protected doSelect(_index: number, item: GroupMember): void {
    this.picking.toggle(item);
  }

  protected confirm(): void {
    void this.common.closeModal(this.picking.answer()[0]);
  }
}
