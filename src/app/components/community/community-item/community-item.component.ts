import { Component, inject, input } from '@angular/core';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { FaceChangePipe } from '../../../pipes/face-change.pipe';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import { type Post, PostService } from '../../../service/posts/post.service';

/** One post in a list. */
@Component({
  selector: 'app-community-item',
  imports: [FaceChangePipe, MyDateTimePipe, SafeHtmlPipe, UserAvatarComponent],
  templateUrl: './community-item.component.html',
})
export class CommunityItemComponent {
  private readonly common = inject(CommonService);
  readonly data = input.required<Post>();
  protected readonly post = inject(PostService).watch(this.data);

  gotoDetail(): void {
    const { id } = this.data();
    if (id) this.common.gotoDetail(`community/detail/${id}`, null, { name: '详情' });
  }
}
