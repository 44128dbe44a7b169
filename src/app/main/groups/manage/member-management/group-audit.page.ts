import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { EvenTabsComponent } from '../../../../components/common/even-tabs/even-tabs.component';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { AuditMemberComponent } from '../../../../components/groups/manage/audit-member.component';
import { JoinApplyComponent } from '../../../../components/groups/manage/join-apply.component';
import { CircleRecord } from '../../../../service/groups/circle-record';

/** Where the notice of a new application leads: the members of the circle, and who asks to come in. */
@Component({
  selector: 'app-group-audit',
  imports: [
    AuditMemberComponent,
    EvenTabsComponent,
    IonContent,
    IonHeader,
    JoinApplyComponent,
    PageBarComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header>
      <app-page-bar [title]="'community.title.circleManagement' | translate" />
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
        <app-audit-member [record]="record" />
      } @else {
        <app-join-apply [groupId]="record.id" />
      }
    </ion-content>
  `,
})
export class GroupAuditPage {
  protected readonly record = new CircleRecord(String(inject(ActivatedRoute).snapshot.queryParams['groupId'] ?? ''));
  protected readonly tabActive = signal(0);

  constructor() {
    this.record.load();
  }
}
