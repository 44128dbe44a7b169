import { Component, computed, contentChildren, inject, input, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';
import type { IconName } from '../common/icon/icons';
import { LevelBadgeComponent } from '../common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';
import { CoverPageComponent } from '../cover-page/cover-page.component';
import { TabListsDirective } from '../cover-page/tab-lists.directive';
import { FollowButtonComponent } from '../people/follow-button.component';
import type { Profile } from './profile-record';

/** A photo is some megabytes. */
const coverSize = '?x-oss-process=image/resize,limit_0,m_fill,w_1170,h_702/quality,q_90';

/** One's own record and those of others write a woman differently. */
const sexes: Record<string, IconName | undefined> = { '1': 'male', '0': 'female', '2': 'female' };

/**
 * A whole page about somebody, whatever kind of home it is: who he is over his picture, and lists under pinned tabs. The
 * name, the follow button and the menu stay in the bar.
 *   <app-profile-page [user]="profile.user()" [isOther]="!profile.isOwn()" [labels]="[…]" [(selected)]="tab">
 *     <section class="sheet">…</section>
 *     <ng-template [tabLists]="[posts, articles]" let-posts><app-post-list [list]="posts" [pull]="false" /></ng-template>
 *   </app-profile-page>
 */
@Component({
  selector: 'app-profile-page',
  imports: [
    CoverPageComponent,
    DateFormatPipe,
    FollowButtonComponent,
    IconDirective,
    LevelBadgeComponent,
    RoleBadgeComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './profile-page.component.html',
  styleUrl: './profile-page.component.css',
})
export class ProfilePageComponent {
  private readonly common = inject(CommonService);
  protected readonly tabLists = contentChildren(TabListsDirective);

  readonly user = input.required<Profile>();
  /** The reader can follow, report and block this user. */
  readonly isOther = input(true);
  /** "2" for an institution: its menu is shorter. */
  readonly menuType = input('');
  readonly labels = input<readonly string[]>([]);
  readonly selected = model(0);
  /** The list is about to be refreshed: what stands above it may be, too. */
  readonly pulled = output<void>();

  protected readonly named = computed(() => ({ uid: this.user().uid, nickname: this.user().nickname ?? '' }));
  protected readonly picture = computed(() => {
    const address = this.user().bg_image;
    return address && address !== '0' ? address + coverSize : '';
  });
  protected readonly sex = computed(() => sexes[this.user().sex ?? '']);
  protected readonly someDay = '1577836800';

  protected async previewAvatar(): Promise<void> {
    const { PreivewSingleImagePage } = await import('../../modal/preivew-single-image/preivew-single-image.page');
    const componentProps = { url: this.user().mzqheadimg };
    await this.common.openModal({ component: PreivewSingleImagePage, componentProps });
  }

  protected async openOtherPopover(event: Event): Promise<void> {
    const { UserHomePopoverComponent } = await import('./user-home-popover.component');
    const { uid, nickname } = this.named();
    const isBlocked = this.user().is_blocked === '1';
    const inputs = { targetId: uid, nickname, type: this.menuType(), isBlocked };
    await this.common.openPopover(UserHomePopoverComponent, event, inputs);
  }
}
