import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LiveCourseCard } from '../../../../../contract/common/general';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { CommonService } from '../../../service/common.service';
import { DEFAULT_AVATAR_URL } from '../../../utils/constants';
import { lookedAt } from '../../../utils/looked-at';
import { IconDirective } from '../../common/icon/icon.directive';

/** A live course between the posts. */
@Component({
  selector: 'app-recommend-live',
  imports: [IconDirective, MyDateTimePipe, TranslatePipe],
  templateUrl: './recommend-live.component.html',
  styleUrl: './recommend-live.component.css',
})
export class RecommendLiveComponent {
  private readonly common = inject(CommonService);
  readonly data = input.required<LiveCourseCard>();

  protected readonly teacher = computed(() => {
    const address = this.data().teacher_headimg;
    if (address === '0') return DEFAULT_AVATAR_URL;
    return `${address}?x-oss-process=image/resize,limit_0,m_fill,w_108,h_108/quality,q_100`;
  });

  protected gotoLive(event: Event): void {
    event.stopPropagation();
    const { id, rid } = this.data();
    const options = { needlogin: false, fullscreen: true };
    if (this.isOnAir()) this.common.gotoDetail(`education/live/live-room/${rid}`, null, options);
    else this.common.gotoDetail(`education/live/detail/${id}`);
  }

  protected isOnAir(): boolean {
    lookedAt();
    const { btime, etime } = this.data();
    return Number(btime) * 1000 < Date.now() && Date.now() < Number(etime) * 1000;
  }
}
