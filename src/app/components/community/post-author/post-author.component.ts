import { Component, computed, inject, input } from '@angular/core';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { type Post, PostService } from '../../../service/posts/post.service';
import { UserPages } from '../../people/user-pages';
import { getQualificationColorByCode } from '../../../utils/qualifications';
import { CalmSrcDirective } from '../../common/calm-src/calm-src.directive';
import { LevelBadgeComponent } from '../../common/level-badge/level-badge.component';
import { RoleBadgeComponent } from '../../common/role-badge/role-badge.component';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';

/** Who wrote a post, and when. What stands at the end of the line goes between its tags. */
@Component({
  selector: 'app-post-author',
  imports: [CalmSrcDirective, LevelBadgeComponent, MyDateTimePipe, RoleBadgeComponent, UserAvatarComponent],
  templateUrl: './post-author.component.html',
  styleUrl: './post-author.component.css',
  host: { class: 'who' },
})
export class PostAuthorComponent {
  private readonly pages = inject(UserPages);
  readonly data = input.required<Post>();
  /** Stands behind the time; without it the group of the post does. */
  readonly note = input('');
  protected readonly post = inject(PostService).watch(this.data);
  protected readonly place = computed(() => {
    const place = this.note() || this.post().group_list[0]?.name;
    return place ? ` · ${place}` : '';
  });

  protected getNicknameColor(): string {
    return getQualificationColorByCode(this.post().qualification_name);
  }

  /** One button leads to the author; the small signs on it lead to what they mean. */
  protected open({ target }: Event): void {
    const { uid, qualification_name } = this.post();
    const sign = (name: string) => !!(target as Element).closest(name);
    if (sign('.lv')) this.pages.gotoUserlevel(uid);
    else if (sign('.honour')) this.pages.gotoAchievement(uid);
    else if (sign('.badge')) this.pages.gotoCmsDetailByCode(qualification_name);
    else this.pages.gotoUserHome(this.post());
  }
}
