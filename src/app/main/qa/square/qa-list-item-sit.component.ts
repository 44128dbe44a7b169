import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LevelBadgeComponent } from '../../../components/common/level-badge/level-badge.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { UserPages } from '../../../components/people/user-pages';
import { FaceChangePipe } from '../../../pipes/face-change.pipe';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { QaPages } from '../qa-pages';
import { SitFiguresComponent } from '../sit/sit-figures.component';
import type { ShownSitIn } from '../sit/sit-ins';

/** A paid answer that others may pay to read. */
@Component({
  selector: 'app-qa-list-item-sit',
  imports: [
    FaceChangePipe,
    LevelBadgeComponent,
    MyDateTimePipe,
    SafeHtmlPipe,
    SitFiguresComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  template: `
    @let one = item();
    <div class="who">
      <button type="button" [attr.aria-label]="one.answer_nickname" (click)="pages.gotoUser(one.answer_uid)">
        <app-user-avatar
          class="out"
          [width]="48"
          [height]="48"
          [avatar]="one.answer_mzqheadimg"
          [avatarFrame]="one.answer_avatar_frame"
        />
      </button>
      <div class="lines">
        <div class="name">
          <button type="button" class="cut" (click)="pages.gotoUser(one.answer_uid)">
            <b>{{ one.answer_nickname }}</b>
          </button>
          <button
            type="button"
            class="row"
            [attr.aria-label]="('qa.label.level' | translate) + ' ' + one.answer_level"
            (click)="users.gotoUserlevel(one.answer_uid)"
          >
            <app-level-badge [level]="one.answer_level" />
          </button>
        </div>
        <div class="when">
          {{ one.answer_time | myDateTime }}{{ 'qa.label.answered' | translate }}{{ 'qa.label.question' | translate }}
        </div>
      </div>
    </div>
    <button type="button" class="body" (click)="open()">
      <h3 class="cut-2" [innerHTML]="one.content | faceChange: 'small' | safeHtml"></h3>
    </button>
    <app-sit-figures [item]="one" (open)="open()" />
  `,
  styles: `
    .body {
      display: block;
      width: 100%;
      text-align: left;
    }
  `,
  host: { class: 'question' },
})
export class QaListItemSitComponent {
  protected readonly pages = inject(QaPages);
  protected readonly users = inject(UserPages);
  readonly item = input.required<ShownSitIn>();

  protected open(): void {
    const { id, question_nickname } = this.item();
    this.pages.gotoSit(id, question_nickname);
  }
}
