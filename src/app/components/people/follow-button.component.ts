import { booleanAttribute, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { CommunityService } from '../../service/community.service';
import { HttpService } from '../../service/http.service';

/**
 * Follows somebody, or no longer. Its label changes at once, and goes back when that failed; the record follows by
 * itself. A guest is asked to sign in.
 *   <app-follow-button [user]="user" [isFollowed]="user.attention_to === '1'" asks="ucenter.tips.cancelAttention" />
 */
@Component({
  selector: 'app-follow-button',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="btn mini"
      [class]="isOn() ? 'plain' : 'soft'"
      [attr.aria-pressed]="isOn()"
      (click)="onTap($event)"
    >
      {{ plus() && !isOn() ? '+' : '' }}{{ (isOn() ? followed() : follow()) | translate }}
    </button>
  `,
  styles: ':host { flex: none; }',
})
export class FollowButtonComponent {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  private readonly http = inject(HttpService);

  readonly user = input.required<{ uid: string; nickname: string }>();
  readonly isFollowed = input.required<boolean>();
  /** The text of the question before it unfollows, which ends with the name. Without one it doesn't ask. */
  readonly asks = input('');
  /** Its two labels, as keys. */
  readonly follow = input('community.text.follow');
  readonly followed = input('community.text.followed');
  readonly plus = input(false, { transform: booleanAttribute });

  /** What was tapped, until the server has answered. */
  private readonly wish = signal<boolean | undefined>(undefined);
  protected readonly isOn = computed(() => this.wish() ?? this.isFollowed());

  protected onTap(event: Event): void {
    event.stopPropagation();
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    if (this.wish() !== undefined) return;
    if (this.isOn() && this.asks()) {
      const question = `${this.common.getLangByPath(this.asks())}"${this.user().nickname}"`;
      this.common.openConfirm(question, () => void this.change(false));
    } else {
      void this.change(!this.isOn());
    }
  }

  private async change(isFollowed: boolean): Promise<void> {
    const { uid } = this.user();
    this.wish.set(isFollowed);
    await (isFollowed ? this.communityService.doAttention(uid) : this.communityService.cancelAttention(uid));
    this.wish.set(undefined);
  }
}
