import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EvenTabsComponent } from '../../../../components/common/even-tabs/even-tabs.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { AuditMemberComponent } from '../../../../components/groups/manage/audit-member.component';
import { JoinApplyComponent } from '../../../../components/groups/manage/join-apply.component';
import { CommonService } from '../../../../service/common.service';
import { CircleRecord } from '../../../../service/groups/circle-record';

/** The members of a circle, those of them who may not write, and who asks to come in. */
@Component({
  selector: 'app-member-management',
  imports: [
    AuditMemberComponent,
    EvenTabsComponent,
    IconDirective,
    IonContent,
    IonHeader,
    JoinApplyComponent,
    PageBarComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header>
      <app-page-bar [title]="'groupSetting.title.member' | translate" />
      <div class="find-bar">
        <button type="button" class="field" (click)="goToSearch()">
          <svg icon="search" class="i-20"></svg>{{ 'community.group.label.search_member' | translate }}
        </button>
      </div>
      <app-even-tabs
        [labels]="[
          'community.group.label.member' | translate,
          ('community.group.label.auditing' | translate) + record.applicants(),
        ]"
        [(selected)]="tabActive"
      />
    </ion-header>
    <ion-content>
      @if (tabActive() === 0) {
        <nav class="kinds" role="tablist">
          @for (kind of kinds; track kind.type) {
            <button
              type="button"
              role="tab"
              class="chip"
              [class.on]="kind.type === myDateType()"
              [attr.aria-selected]="kind.type === myDateType()"
              (click)="myDateType.set(kind.type)"
            >
              {{ kind.label | translate }}
            </button>
          }
        </nav>
        @for (type of [myDateType()]; track type) {
          <app-audit-member [record]="record" [type]="type" />
        }
      } @else {
        <app-join-apply [groupId]="record.id" [pay_type]="pay_type" />
      }
    </ion-content>
  `,
  styles: `
    .find-bar {
      height: 48px;
    }
    .kinds {
      padding-top: 12px;
    }
  `,
})
export class MemberManagementPage {
  private readonly common = inject(CommonService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParams as { groupId?: string; pay_type?: string };

  protected readonly record = new CircleRecord(this.query.groupId ?? '');
  protected readonly pay_type = this.query.pay_type ?? '';
  protected readonly tabActive = signal(0);
  protected readonly myDateType = signal<'1' | '2'>('1');
  protected readonly kinds = [
    { type: '1', label: 'groupSetting.label.whole' },
    { type: '2', label: 'groupSetting.label.muted' },
  ] as const;

  constructor() {
    this.record.load();
  }

  protected goToSearch(): void {
    const name = this.common.getLangByPath('groupSetting.title.memberSearch');
    this.common.gotoDetail(`member-management/search/${this.record.id}`, null, { needlogin: true, name });
  }
}
