import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PostGroupFlags } from '../../../../../contract/community/group_manage';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { type Post, PostService } from '../../../service/posts/post.service';
import { IconDirective } from '../../common/icon/icon.directive';
import { CommunityItemComponent } from '../../community/community-item/community-item.component';
import { flagLabels, flagNames } from './post-flags';

/** A post of a circle for those who run it: below the usual card stands how it is marked there, and a tap changes that. */
@Component({
  selector: 'app-content-management-item',
  imports: [CommunityItemComponent, IconDirective, TranslatePipe],
  template: `
    <app-community-item isManaged [data]="data()" />
    <button type="button" class="flags" (click)="clickOpen()">
      @for (flag of flags(); track flag) {
        <span class="tag blue">{{ labels[flag].name | translate }}</span>
      } @empty {
        <span class="ink-050">{{ 'groupSetting.label.no_flag' | translate }}</span>
      }
      <span class="accent">{{ 'groupSetting.label.change_flags' | translate }}</span>
      <svg icon="next" class="i-16"></svg>
    </button>
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--vt-gap);
      background: var(--vt-card);
    }
    app-community-item {
      margin-bottom: 0;
    }
    .flags {
      display: flex;
      align-items: center;
      gap: 8px;
      width: 100%;
      min-height: var(--vt-tap);
      padding: 0 var(--vt-edge);
      border-top: var(--vt-hair) solid var(--vt-line);
      font-size: var(--vt-text-small);
    }
    .flags:active {
      background: var(--vt-press);
    }
    .flags .tag {
      top: 0;
    }
    .accent {
      margin-left: auto;
    }
    .i {
      margin-left: -4px;
      color: var(--vt-font-color-030);
    }
  `,
})
export class ContentManagementItemComponent {
  private readonly common = inject(CommonService);
  private readonly posts = inject(PostService);

  readonly data = input.required<Post>();
  private readonly post = this.posts.watch(this.data);
  protected readonly labels = flagLabels;
  protected readonly flags = computed(() => {
    const post = this.post();
    return flagNames.filter((name) => post[name] === '1');
  });

  protected async clickOpen(): Promise<void> {
    const { GroupChoosePage } = await import('../../../modal/group-choose/group-choose.page');
    const post = this.data();
    await this.common.openModal(
      { component: GroupChoosePage, componentProps: { data: post }, cssClass: 'modal-comments no-safe-area-top' },
      ({ data }: DialogAnswer<{ type: PostGroupFlags }>) => data && this.posts.change(post, data.type),
    );
  }
}
