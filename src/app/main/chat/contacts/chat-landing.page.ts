import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { PostListComponent } from '../../../components/community/post-list.component';
import { ProfileRecord } from '../../../components/profile/profile-record';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { postList } from '../../../service/posts/post-list';

/** Where the code on a business card leads: who that is, and what he writes. */
@Component({
  selector: 'app-chat-landing',
  imports: [
    CountedPipe,
    IonContent,
    IonHeader,
    ListStateComponent,
    PostListComponent,
    PageBarComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  template: `
    @let person = friendDetail.user();
    <ion-header
      ><app-page-bar inHost [title]="person.nickname ?? ''" [heard]="'qa.label.personalHomepage' | translate"
    /></ion-header>
    <ion-content>
      @if (friendDetail.isComplete()) {
        <section class="who">
          <app-user-avatar
            [avatar]="person.mzqheadimg"
            [avatarFrame]="person.avatar_frame"
            [width]="60"
            [height]="60"
          />
          <div class="grow">
            <h2 class="cut">{{ person.nickname }}</h2>
            <p class="num">
              <span>{{ person.attention ?? '' | counted: ' ' + ('chat.label.following' | translate) }}</span>
              <span>{{ person.fans ?? '' | counted: ' ' + ('chat.label.followers' | translate) }}</span>
              <span>{{ person.article ?? '' | counted: ' ' + ('chat.label.posts' | translate) }}</span>
            </p>
          </div>
        </section>
        <h3 class="heading">{{ 'chat.text.activity' | translate }}</h3>
        <app-post-list [list]="posts" />
      } @else {
        <app-list-state [list]="friendDetail" />
      }
    </ion-content>
  `,
  styles: `
    .who {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 12px var(--vt-edge) 16px;
      background: var(--vt-card);
    }
    h2 {
      font-size: var(--vt-text-title);
      line-height: var(--vt-lead-title);
    }
    p {
      display: flex;
      flex-wrap: wrap;
      gap: 0 16px;
      margin-top: 4px;
      color: var(--vt-font-color-070);
    }
    .heading {
      margin: 12px var(--vt-edge) 8px;
    }
  `,
})
export class ChatLandingPage {
  private readonly uid = signal(String(inject(ActivatedRoute).snapshot.params['uid'] ?? ''));
  protected readonly friendDetail = new ProfileRecord(this.uid);
  protected readonly posts = postList(() => ({ author_uid: this.uid(), sort: 'new' }));

  constructor() {
    this.friendDetail.load();
    this.posts.start();
  }
}
