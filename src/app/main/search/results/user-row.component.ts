import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { RecommendedUser } from '../../../../../contract/members/members';
import { RoleBadgeComponent } from '../../../components/common/role-badge/role-badge.component';
import { VerifiedFaceComponent } from '../../../components/common/verified-face/verified-face.component';
import { CommonService } from '../../../service/common.service';
import { CommunityService } from '../../../service/community.service';
import { UserPages } from '../../../service/posts/user-pages';
import { UcenterService } from '../../../service/ucenter.service';

/** Somebody who was found: to open, to follow or to block. */
@Component({
  selector: 'app-user-row',
  imports: [RoleBadgeComponent, TranslatePipe, VerifiedFaceComponent],
  template: `
    @let found = user();
    <button class="row grow" (click)="goUserHome()">
      <app-verified-face [user]="found" />
      <span class="grow">
        <span class="name">
          <b>{{ found.nickname }}</b>
          <app-role-badge [gid]="found.gid" />
        </span>
        <small class="num">
          <span>{{ 'ucenter.label.article' | translate }} {{ found.article }}.&nbsp;&nbsp;</span>
          <span>{{ 'ucenter.text.fans' | translate }} {{ found.fans }}</span>
        </small>
      </span>
    </button>
    <button class="tap small" (click)="doBlock()">{{ 'ucenter.label.shield' | translate }}</button>
    @if (found.attention_to === '0') {
      <button class="btn mini soft" (click)="doAttention()">+{{ 'community.text.follow' | translate }}</button>
    } @else {
      <button class="btn mini plain" (click)="doAttention()">{{ 'community.text.followed' | translate }}</button>
    }
  `,
  styleUrl: './row.css',
  host: { class: 'cell person' },
})
export class UserRowComponent {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly pages = inject(UserPages);
  private readonly ucenterService = inject(UcenterService);

  readonly user = input.required<RecommendedUser>();
  readonly opened = output<void>();

  /** From here only the accounts of institutions themselves lead to an institution. */
  protected goUserHome(): void {
    const { uid, gid, institution } = this.user();
    this.opened.emit();
    this.pages.gotoUserHome(gid === '30' ? { uid, gid, institution } : { uid });
  }

  protected doAttention(): void {
    const { uid, nickname, attention_to } = this.user();
    if (attention_to !== '1') {
      this.communityService.doAttention(uid);
      return;
    }
    const question = `${this.common.getLangByPath('ucenter.tips.cancelAttention')}"${nickname}"`;
    this.common.openConfirm(question, () => this.communityService.cancelAttention(uid));
  }

  protected doBlock(): void {
    const question = this.common.getLangByPath('qa.label.DoYouWantToBlockUsers');
    this.common.openConfirm(question, () => this.ucenterService.banuser(this.user().uid));
  }
}
