import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { type MenuEntry, PopoverMenuComponent } from '../../../components/common/popover-menu/popover-menu.component';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommunityService } from '../../../service/community.service';
import { ContentPictureComponent } from '../parts/content-picture.component';
import { formatTime } from '../parts/words';
import type { ShownContent } from './content-kinds';

const entries: readonly MenuEntry[] = [{ value: 'delete', label: 'common.button.delete', icon: 'trash' }];

/** Something that the reader has published, with its figures and what he can do with it. */
@Component({
  selector: 'app-content-row',
  imports: [
    ContentPictureComponent,
    CountedPipe,
    DateFormatPipe,
    GroupedPipe,
    IconDirective,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './content-row.component.html',
  styleUrl: './content-row.component.css',
})
export class ContentRowComponent {
  private readonly common = inject(CommonService);
  private readonly communityService = inject(CommunityService);
  readonly item = input.required<ShownContent>();
  protected readonly kind = computed(() => this.item().kind);

  protected readonly title = computed(() => this.item().question_content || this.item().title);
  /** Questions and answers are HTML. */
  protected readonly isHtml = computed(() => ['5', '7'].includes(this.item().content_type));
  protected readonly cover = computed(() => (this.item().image === '0' ? '' : this.item().image));
  protected readonly length = computed(() => (this.kind().type === '3' ? formatTime(this.item().videolong) : ''));
  /** Videos and courses are published anew with each change. */
  protected readonly isChanged = computed(
    () => !['3', '6'].includes(this.kind().type) && this.item().addtime !== this.item().updatetime,
  );
  /** Somebody has paid for the question, or for its answer. */
  protected readonly mayDelete = computed(() => this.item().question_type !== '1');
  protected readonly counts = computed(() => {
    const { readtimes, share_times, like, reply } = this.item();
    return [
      { label: 'contentManage.label.read', count: readtimes },
      { label: 'contentManage.label.share', count: share_times },
      { label: 'contentManage.label.like', count: like },
      { label: this.kind().replies, count: reply },
    ];
  });

  protected gotoDetail(): void {
    const { page, name, config } = this.kind();
    this.common.gotoDetail(page(this.item()), null, { ...config, name: this.common.getLangByPath(name) });
  }

  protected async openContentPopover(event: Event): Promise<void> {
    const options = { cssClass: 'poperover_100' };
    const { data }: DialogAnswer<string> = await this.common.openPopover(
      PopoverMenuComponent,
      event,
      { entries },
      options,
    );
    if (data === 'delete') this.communityService[this.kind().deletion](this.item().id);
  }
}
