import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContentStatItem } from '../../../../../contract/members/content_count';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { ContentPictureComponent } from '../parts/content-picture.component';
import { formatTime, removeHtml } from '../parts/words';

/** What became of one piece of content. A tap opens its figures; courses have none of their own. */
@Component({
  selector: 'app-single-analystic',
  imports: [ContentPictureComponent, GroupedPipe, IconDirective, TranslatePipe],
  templateUrl: './single-analystic.component.html',
  styleUrl: './single-analystic.component.css',
})
export class SingleAnalysticComponent {
  private readonly common = inject(CommonService);
  readonly data = input.required<ContentStatItem>();

  protected readonly hasDetail = computed(() => this.data().type !== '4');
  protected readonly words = computed(() => {
    const { type, title, content } = this.data();
    return type === '2' ? title : removeHtml(content);
  });
  protected readonly cover = computed(() => (this.data().image === '0' ? '' : this.data().image));
  protected readonly length = computed(() => (this.data().type === '3' ? formatTime(this.data().videolong) : ''));
  protected readonly figures = computed(() => {
    const { readtimes, like, reply, share_times } = this.data();
    return [
      { label: 'creator.analystic.numRead', count: readtimes },
      { label: 'creator.analystic.like', count: like },
      { label: 'creator.analystic.comment', count: reply },
      { label: 'creator.analystic.share', count: share_times },
    ];
  });

  protected gotoDetail(): void {
    if (!this.hasDetail()) return;
    const { id, type } = this.data();
    const name = this.common.getLangByPath('creator.analystic.detailedAnalysis');
    this.common.gotoDetail('creator/analystic/analystic-detail', { id, type }, { name });
  }
}
