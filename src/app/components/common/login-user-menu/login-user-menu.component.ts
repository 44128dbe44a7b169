import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EventService } from '../../../service/event.service';
import { listening } from '../../../utils/listening';
import { openSideMenu } from '../../../utils/side-menu';
import { stored } from '../../../utils/stored';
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
  protected readonly userinfo = stored('userinfo');
  /** Off for one turn, so that another user's pictures are built anew. */
  protected readonly refresh = signal(true);

  constructor() {
    this.vtOnListenEvent();
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getAuthorize(), ({ type, data }) => {
      if (type !== 'login' || !data) return;
      this.refresh.set(false);
      setTimeout(() => this.refresh.set(true));
    });
  }
}
