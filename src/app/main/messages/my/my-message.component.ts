import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { CommentLikeComponent } from '../../../components/community/comment-item/comment-like.component';
import { FaceTextDirective } from '../../../components/community/face-text/face-text.directive';
import { QuoteComponent } from '../../../components/community/quote/quote.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommunityService } from '../../../service/community.service';
import { escaped } from '../../../utils/escaped';
import { kinds } from '../kinds';
import { ReadMarks } from '../read-marks';
import type { MyMessage } from './my-messages';

/** A mention or a comment, with what it is about. Comments can be liked and answered here. */
@Component({
  selector: 'app-my-message',
  imports: [
    CalmSrcDirective,
    CommentLikeComponent,
    DateFormatPipe,
    FaceTextDirective,
    IconDirective,
    QuoteComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  templateUrl: './my-message.component.html',
  styleUrl: './my-message.component.css',
  host: { class: 'rest-it' },
})
export class MyMessageComponent {
  protected readonly communityService = inject(CommunityService);
  protected readonly escaped = escaped;
  private readonly marks = inject(ReadMarks);

  readonly data = input.required<MyMessage>();
  readonly isComment = input(false, { transform: booleanAttribute });
  readonly opened = output<void>();
  readonly liked = output<void>();
  readonly answered = output<void>();

  protected readonly isUnread = computed(() => this.marks.isUnread('community_message', this.data()));
  /** Follows the name; one's own comments have none. */
  protected readonly label = computed(() => kinds[this.data().type]?.label);
  /** Only what others have said under posts: ratings are answered on the circle's own page. */
  protected readonly mayAnswer = computed(() => !!this.label() && kinds[this.data().type]?.like === 'community_reply');
  protected readonly picture = computed(() => {
    const address = this.data().article_image;
    return address === '0' ? '' : address;
  });
}
