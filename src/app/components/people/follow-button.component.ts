import { booleanAttribute, Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { CommunityService } from '../../service/community.service';
import { HttpService } from '../../service/http.service';
import { IconDirective } from '../common/icon/icon.directive';

/**
 * Follows somebody, or no longer. Its label changes at once, and goes back when that failed; the record follows by
 * itself. A guest is asked to sign in.
 *   <app-follow-button [user]="user" [isFollowed]="user.attention_to === '1'" asks="ucenter.tips.cancelAttention" />
 */
@Component({
  selector: 'app-follow-button',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button
      type="button"
      class="btn"
      [class.mini]="!isLarge()"
      [class.plain]="isOn()"
      [class.soft]="!isOn() && !isLarge()"
      [attr.aria-label]="((isOn() ? followed() : follow()) | translate) + ' ' + user().nickname"
      [attr.aria-pressed]="isOn()"
      (click)="onTap($event)"
    >
      @if (isLarge() && !isOn()) {
        <svg icon="plus" class="i-20"></svg>
      }
      {{ plus() && !isOn() ? '+' : '' }}{{ (isOn() ? followed() : follow()) | translate }}
    </button>
  `,
  styles: `
    :host {
      flex: none;
    }
    .btn:not(.mini) {
      width: 100%;
      padding: 0 8px;
    }
  `,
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
  /** The main button of a page. */
  readonly isLarge = input(false, { transform: booleanAttribute });
  /** The server no longer counts the reader among the fans. */
  readonly unfollowed = output<void>();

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
    const { communityService } = this;
    const isDone = await (isFollowed ? communityService.doAttention(uid) : communityService.cancelAttention(uid));
    this.wish.set(undefined);
    if (isDone && !isFollowed) this.unfollowed.emit();
  }
}
