import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CommonService } from '../../../service/common.service';
import { type Post, PostService } from '../../../service/posts/post.service';

export function gotoGroupOf({ group_list: [group] }: Post, common: CommonService): void {
  if (group) common.gotoDetail('group-detail-new', { id: group.id }, { fullscreen: true });
}

/** Everybody reads a preview post; voting and commenting are for the circle it comes from. This leads there. */
@Component({
  selector: 'app-join-group',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (group(); as group) {
      <button type="button" class="block row" (click)="gotoGroup()">
        <svg icon="people"></svg>
        <span class="grow">
          <b class="cut">{{ group.name }}</b>
          <small>{{ 'community.text.joinToTalk' | translate }}</small>
        </span>
        <svg icon="next" class="i-16"></svg>
      </button>
    }
  `,
  styles: `
    button {
      gap: 12px;
      width: 100%;
      text-align: start;
    }
    button:active {
      background-image: linear-gradient(var(--vt-press), var(--vt-press));
    }
    b,
    small {
      display: block;
    }
    small {
      color: var(--vt-font-color-050);
    }
  `,
})
export class JoinGroupComponent {
  private readonly common = inject(CommonService);
  readonly post = input.required<Post>();
  private readonly record = inject(PostService).watch(this.post);
  protected readonly group = computed(() =>
    this.record().join_group === '0' ? this.record().group_list[0] : undefined,
  );

  protected gotoGroup(): void {
    gotoGroupOf(this.post(), this.common);
  }
}
