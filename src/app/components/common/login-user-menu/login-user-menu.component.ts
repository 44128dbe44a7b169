import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserInfo } from '../../../../../contract/members/userinfo';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { listening } from '../../../utils/listening';
import { openSideMenu } from '../../../utils/side-menu';
import { UserAvatarComponent } from '../user-avatar/user-avatar.component';

/** The user's face in a page's header; a tap opens the side menu. */
@Component({
  selector: 'app-login-user-menu',
  imports: [TranslatePipe, UserAvatarComponent],
  template: `
    <button class="tap" (click)="openMenu()" [attr.aria-label]="'ucenter.label.openMenu' | translate">
      @if (refresh()) {
        <app-user-avatar
          [width]="32"
          [height]="32"
          [avatar]="userinfo()?.mzqheadimg"
          [avatarFrame]="userinfo()?.avatar_frame"
        />
      }
    </button>
  `,
})
export class LoginUserMenuComponent {
  protected readonly openMenu = openSideMenu;
  private readonly listen = listening();
  private readonly eventService = inject(EventService);
  protected readonly userinfo = signal<Readonly<UserInfo> | null>(inject(HttpService).getUserinfo());
  /** Off for one turn, so that another user's pictures are built anew. */
  protected readonly refresh = signal(true);

  constructor() {
    this.vtOnListenEvent();
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getAuthorize(), ({ type, data, code }) => {
      if (type === 'login' && data) {
        this.userinfo.set(data);
        this.refresh.set(false);
        setTimeout(() => this.refresh.set(true));
      } else if (type === 'logout' && code === '0') {
        this.userinfo.set(null);
      }
    });
  }
}
