import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupMember } from '../../../../../contract/community/group';
import { followUser } from '../../../service/follow-user';
import type { CircleRecord } from '../../../service/groups/circle-record';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { LongListComponent } from '../../long-list/long-list.component';
import { RowOfDirective } from '../../long-list/row-of.directive';
import { MemberRoleComponent } from '../member-role.component';
import { memberActions } from './member-actions';
import { CircleMemberRowComponent } from './member-row.component';

/** The members of a circle: first those who run it, then the others. A sheet says what can be done with each. */
@Component({
  selector: 'app-audit-member',
  imports: [CircleMemberRowComponent, LongListComponent, MemberRoleComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-long-list shape="person" [list]="auditList">
      <ng-template [rowOf]="auditList" let-member let-index="index">
        @if (index === 0 && member.is_admin === '1') {
          <h2 class="letter-head">{{ 'community.group.label.leaders' | translate }}</h2>
        }
        @if (member.uid === firstMember()) {
          <h2 class="letter-head">{{ 'community.group.label.circle_member' | translate }}</h2>
        }
        <app-circle-member-row
          [person]="member"
          [muteEnd]="member.ban_end"
          [hasMenu]="member.is_admin !== '1' || (isOwner() && member.creator !== '1')"
          (menu)="clickOpen(member)"
        >
          @if (member.is_admin === '1' && (isOwner() || isAdmin())) {
            <app-member-role isWhole [member]="member" />
          }
        </app-circle-member-row>
      </ng-template>
    </app-long-list>
  `,
  styles: `
    app-member-role:last-child {
      padding-right: 12px;
    }
  `,
})
export class AuditMemberComponent implements OnInit {
  private readonly http = inject(HttpService);
  private readonly userinfo = stored('userinfo');
  private readonly openActions = memberActions();

  readonly record = input.required<CircleRecord>();
  /** "2" shows those only who may not write. */
  readonly type = input<'1' | '2'>('1');

  protected readonly auditList = new PagedList<GroupMember>({
    idOf: ({ uid }) => uid,
    load: (page) => {
      const ban_status = this.type() === '2' ? '1' : '';
      return this.http.post('?route=community/group/get_member', {
        group_id: this.record().id,
        page,
        pageSize: 30,
        ban_status,
      });
    },
    refreshDelay: 1500,
  });
  protected readonly firstMember = computed(() => this.auditList.items().find(({ is_admin }) => is_admin !== '1')?.uid);
  protected readonly isOwner = computed(() => this.isMe(this.record().circle()?.create_uid));
  protected readonly isAdmin = computed(
    () =>
      !!this.record()
        .circle()
        ?.admin_person.some((uid) => this.isMe(uid)),
  );

  constructor() {
    followUser(this.auditList, () => true);
  }

  ngOnInit(): void {
    this.auditList.start();
  }

  protected clickOpen(member: GroupMember): void {
    void this.openActions(member, (changed) => this.take(changed));
  }

  /** In its place: the list may be long, and the reader somewhere in its middle. */
  private take(changed: GroupMember): void {
    const { items } = this.auditList;
    const isIn = changed.group_id && (this.type() === '1' || changed.ban_status === '1');
    if (!isIn) this.auditList.remove(({ uid }) => uid === changed.uid);
    else {
      const rows = items().map((row) => (row.uid === changed.uid ? changed : row));
      const leads = ({ is_admin }: GroupMember) => is_admin === '1';
      items.set([...rows.filter(leads), ...rows.filter((row) => !leads(row))]);
    }
  }

  private isMe(uid?: string): boolean {
    return !!uid && uid === this.userinfo()?.uid;
  }
}
