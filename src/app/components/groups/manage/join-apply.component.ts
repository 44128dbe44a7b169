import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupJoinApply } from '../../../../../contract/community/group_manage';
import { CommonService } from '../../../service/common.service';
import { followUser } from '../../../service/follow-user';
import { Circles } from '../../../service/groups/circles';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';
import { LongListComponent } from '../../long-list/long-list.component';
import { RowOfDirective } from '../../long-list/row-of.directive';
import { CircleMemberRowComponent } from './member-row.component';

const decided = { '1': 'community.resMsg.adopt', '2': 'community.resMsg.refuse' };

/** Who asks to be let into a circle, with his answers to its questions. */
@Component({
  selector: 'app-join-apply',
  imports: [CircleMemberRowComponent, LongListComponent, RowOfDirective, TranslatePipe],
  template: `
    <app-long-list shape="person" [list]="applyList" [msg]="'community.text.noAuditData' | translate">
      <ng-template [rowOf]="applyList" let-apply>
        <app-circle-member-row [person]="apply" [when]="apply.create_time">
          <span class="state small" [class.accent]="apply.status === '0'" [class.ink-050]="apply.status !== '0'">
            {{ states[apply.status] | translate }}
          </span>
        </app-circle-member-row>
        <div class="rest">
          @if (pay_type() !== '1' && apply.qa.length) {
            <dl class="qa">
              @for (one of apply.qa; track $index) {
                <dt>{{ 'community.text.ask' | translate }}{{ 'common.label.colon' | translate }} {{ one.question }}</dt>
                <dd>
                  {{ 'community.text.answer' | translate }}{{ 'common.label.colon' | translate }} {{ one.answer }}
                </dd>
              }
            </dl>
          }
          @if (apply.status === '0') {
            <div class="row">
              <button
                type="button"
                class="btn mini plain"
                [disabled]="busy().has(apply.id)"
                (click)="decide(apply, '2')"
              >
                {{ 'community.text.refuse' | translate }}
              </button>
              <button type="button" class="btn mini" [disabled]="busy().has(apply.id)" (click)="decide(apply, '1')">
                {{ 'community.text.agree' | translate }}
              </button>
            </div>
          }
        </div>
      </ng-template>
    </app-long-list>
  `,
  styles: `
    .state {
      flex: none;
      padding-right: 12px;
    }
    .rest {
      padding: 0 var(--vt-edge) 12px 72px;
      background: var(--vt-card);
      overflow-wrap: anywhere;
    }
    .qa {
      margin-top: 0;
    }
    .row {
      justify-content: flex-end;
      gap: 8px;
      margin-top: 12px;
    }
  `,
})
export class JoinApplyComponent implements OnInit {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly groupId = input.required<string>();
  /** A fee-based circle asks nothing. */
  readonly pay_type = input('');

  protected readonly states: Record<string, string> = {
    '0': 'community.text.examine',
    '1': 'groupSetting.label.adopted',
    '2': 'groupSetting.label.refused',
  };
  protected readonly busy = signal<ReadonlySet<string>>(new Set());
  protected readonly applyList = new PagedList<GroupJoinApply>({
    idOf: ({ id }) => id,
    load: (page) => {
      const query = { group_id: this.groupId(), page, pageSize: '30', status: '' };
      return this.http.post('?route=community/group/get_join_apply', query);
    },
    refreshDelay: 1500,
  });

  constructor() {
    followUser(this.applyList, () => true);
  }

  ngOnInit(): void {
    this.applyList.start();
  }

  protected decide({ id }: GroupJoinApply, status: '1' | '2'): void {
    if (this.busy().has(id)) return;
    this.busy.update((busy) => new Set([...busy, id]));
    const free = () => this.busy.update((busy) => new Set([...busy].filter((one) => one !== id)));
    this.http.post('?route=community/group/manage_join_apply', { status, join_apply_id: id }).subscribe({
      next: ({ errcode }) => {
        free();
        if (errcode === '0') {
          this.common.openSuccessToast(this.common.getLangByPath(decided[status]));
          this.circles.renew(this.groupId());
          this.applyList.items.update((rows) => rows.map((row) => (row.id === id ? { ...row, status } : row)));
        } else if (errcode === '01') this.applyList.start();
      },
      error: free,
    });
  }
}
