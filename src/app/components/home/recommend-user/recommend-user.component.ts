import { Component, inject, input, model, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { RecommendedUser } from '../../../../../contract/members/members';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { IconDirective } from '../../common/icon/icon.directive';
import { RoleBadgeComponent } from '../../common/role-badge/role-badge.component';
import { VerifiedFaceComponent } from '../../common/verified-face/verified-face.component';

/** Three users to follow. A card that is built anew takes over the users it had: `[(recommendUserList)]`. */
@Component({
  selector: 'app-recommend-user',
  imports: [IconDirective, RoleBadgeComponent, TranslatePipe, VerifiedFaceComponent],
  templateUrl: './recommend-user.component.html',
  styleUrl: './recommend-user.component.css',
})
export class RecommendUserComponent implements OnInit {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly http = inject(HttpService);

  /** Set where the card stands by itself: its title is decorated. */
  readonly showTitleLabel = input<string>();
  readonly recommendUserList = model<readonly RecommendedUser[]>([]);

  ngOnInit(): void {
    if (!this.recommendUserList().length) this.recommendUser();
  }

  protected recommendUser(): void {
    this.http.post('?route=members/members/recommend_u', { status: 1 }).subscribe({
      next: ({ errcode, msg, data }) => {
        if (errcode === '0' && msg === 'success') this.recommendUserList.set((data ?? []).slice(0, 3));
      },
      error: () => undefined,
    });
  }

  protected onSearch(): void {
    this.recommendUser();
  }

  protected goUserHome({ uid, gid, institution }: RecommendedUser): void {
    const options = { needlogin: false, fullscreen: true };
    const isInstitution = (gid === '30' || gid === '31') && institution?.id;
    if (isInstitution) this.common.gotoDetail('tabs/ucenter/institution-home', { iid: institution.id, uid }, options);
    else this.common.gotoDetail(`tabs/ucenter/user-home/${uid}`, null, options);
  }

  /** The server's answer decides; a guest is asked to sign in. */
  protected clickArticle({ uid }: RecommendedUser): void {
    this.http.post('?route=community/attention/do_attention', { uid }).subscribe({
      next: ({ errcode }) => {
        if (errcode !== '0') return;
        this.common.openSuccessToast(this.common.getLangByPath('community.resMsg.focusOnSuccess'));
        this.recommendUserList.update((users) =>
          users.map((user) => (user.uid === uid ? { ...user, attention_to: '1' } : user)),
        );
        this.eventService.setAttention({ code: '0', msg: 'success', method: 'attention', uid });
      },
      error: () => undefined,
    });
  }
}
