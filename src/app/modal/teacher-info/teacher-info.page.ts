import { Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PublicUserInfo } from '../../../../contract/members/userinfo';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../components/common/user-avatar/user-avatar.component';
import { FollowButtonComponent } from '../../components/people/follow-button.component';
import { UserPages } from '../../components/people/user-pages';
import { figures } from '../../components/profile/figures';
import { type Profile, ProfileRecord } from '../../components/profile/profile-record';
import { CommonService } from '../../service/common.service';
import { shortCount } from '../../utils/short-count';

/**
 * Somebody on a card over the page. Its opener gets him back when he is to be mentioned; a dialog that opened it closes
 * together with it:
 *   openModal({ component: TeacherInfoPage, componentProps: { data: uid, dismiss }, cssClass: 'modal-user-info no-safe-area-top' }, …)
 */
@Component({
  selector: 'app-teacher-info',
  imports: [FollowButtonComponent, ListStateComponent, TranslatePipe, UserAvatarComponent],
  templateUrl: './teacher-info.page.html',
  styleUrl: './teacher-info.page.css',
})
export class TeacherInfoPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly pages = inject(UserPages);

  /** The uid. */
  readonly data = input.required<string>();
  /** Hears of the record after "@TA", and "dismiss" before the user's home opens. */
  readonly dismiss = input<(answer: PublicUserInfo | 'dismiss') => void>();

  protected readonly profile = new ProfileRecord(this.data);
  protected readonly figures = figures;
  protected readonly shortCount = shortCount;

  ngOnInit(): void {
    this.profile.load();
  }

  protected async atUser(user: Profile): Promise<void> {
    await this.common.closeModal(user);
    this.dismiss()?.(user as PublicUserInfo);
  }

  protected async goUserHome(user: Profile): Promise<void> {
    this.dismiss()?.('dismiss');
    await this.common.closeModal();
    this.pages.gotoUserHome({ ...user, institution: null });
  }
}
