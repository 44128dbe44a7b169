import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CommunityMessage } from '../../../../../contract/common/message';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { InlineButtonComponent } from '../inline-button.component';
import { kinds } from '../kinds';
import { NoticeRowComponent } from '../notice-row.component';
import { Places } from '../places';
import { ReadMarks } from '../read-marks';
import { MeasureComponent } from './measure.component';

/** What somebody did, in a sentence. A tap marks it read and opens what it is about. */
@Component({
  selector: 'app-community-notice',
  imports: [
    FaceTextDirective,
    InlineButtonComponent,
    MeasureComponent,
    NoticeRowComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './community-notice.component.html',
})
export class CommunityNoticeComponent {
  private readonly marks = inject(ReadMarks);
  private readonly places = inject(Places);

  readonly data = input.required<CommunityMessage>();

  protected readonly isUnread = computed(() => this.marks.isUnread('community_message', this.data()));
  /** A kind without a sentence shows the face alone. */
  protected readonly kind = computed(() => {
    const kind = kinds[this.data().type];
    return kind?.begins && kind;
  });

  protected open(): void {
    void this.marks.setMsgRead('community_message', this.data());
    this.places.open(this.kind()?.opens, this.data());
  }

  /** The name in a row that opens something else leads to its owner, and nowhere else. */
  protected openLink(event: Event): void {
    const kind = this.kind();
    if (!kind?.link) return;
    if (kind.opens) event.stopPropagation();
    this.places.open(kind.link, this.data());
  }
}
