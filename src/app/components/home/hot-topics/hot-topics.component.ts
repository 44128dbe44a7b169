import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Topic } from '../../../../../contract/community/topic';
import { CommonService } from '../../../service/common.service';
import { topicsApart } from '../../../service/posts/post.service';
import { IconDirective } from '../../common/icon/icon.directive';
import type { IconName } from '../../common/icon/icons';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { FaceTextDirective } from '../../community/face-text/face-text.directive';
import { RowOfDirective } from '../../long-list/row-of.directive';
import { LoopSliderComponent } from '../loop-slider/loop-slider.component';

const signs: IconName[] = ['trend', 'globe', 'spark', 'talk', 'flag'];

/** The topics that people talk about now, each with the beginnings of its newest posts. */
@Component({
  selector: 'app-hot-topics',
  imports: [FaceTextDirective, IconDirective, LoopSliderComponent, RowOfDirective, TranslatePipe, UserAvatarComponent],
  templateUrl: './hot-topics.component.html',
  styleUrl: './hot-topics.component.css',
})
export class HotTopicsComponent {
  private readonly common = inject(CommonService);
  readonly hotTopicList = input.required<readonly Topic[]>();

  protected clickTopicItem(title: string | undefined): void {
    const name = encodeURIComponent(title ?? '');
    this.common.gotoDetail('topic-detail', { name }, { needlogin: false, fullscreen: true });
  }

  protected signOf(index: number): IconName {
    return signs[index % signs.length] ?? 'trend';
  }

  protected nameOf(topic: Topic): string {
    return topic.title.replaceAll('#', '');
  }

  /** The words alone: one line needs no markup, and no topics around it. */
  protected previewOf(content: string | undefined): string {
    return topicsApart((content ?? '').replace(/<[^<>]+>/g, '')).content;
  }
}
