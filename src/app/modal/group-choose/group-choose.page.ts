import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PostGroupFlags } from '../../../../contract/community/group_manage';
import { ChoiceRowComponent } from '../../components/common/choice-row/choice-row.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { flagLabels, flagsIn } from '../../components/groups/manage/post-flags';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { Circles } from '../../service/groups/circles';
import { isFeeBased } from '../../service/groups/prices';
import { HttpService } from '../../service/http.service';
import type { Post } from '../../service/posts/post.service';

/** How a post is marked in its circle. Closes with `{ type }`, the marks, once the server has them. */
@Component({
  selector: 'app-group-choose',
  imports: [ChoiceRowComponent, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'groupSetting.title.flags' | translate">
      <button type="button" class="btn text" [disabled]="sending.isOn()" (click)="confirm()">
        @if (sending.isOn()) {
          <i class="spin"></i>
        }
        {{ 'common.button.save' | translate }}
      </button>
    </app-page-bar>
    @for (name of names(); track name) {
      <button choice="switch" [on]="flags()[name] === '1'" (click)="flip(name)">
        {{ labels[name].name | translate }}
        <small>{{ labels[name].hint | translate }}</small>
      </button>
    }
  `,
  styles: `
    :host {
      background: var(--vt-card);
      padding-bottom: calc(8px + var(--ion-safe-area-bottom, 0px));
    }
    .cell {
      --from: var(--vt-edge);
      padding-inline: var(--vt-edge);
    }
  `,
})
export class GroupChoosePage {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly data = input.required<Post>();

  protected readonly names = computed(() => flagsIn(isFeeBased(this.circles.find(this.data().groupId ?? ''))));
  protected readonly labels = flagLabels;
  /** As the dialog has shown them first: the list below may learn of others meanwhile. */
  private readonly known = computed<PostGroupFlags>(() => {
    const { group_top, group_cream, group_notice, group_preview } = this.data();
    return { group_top, group_cream, group_notice, group_preview };
  });
  protected readonly flags = linkedSignal(() => this.known());
  protected readonly sending = new DialogSending();

  protected flip(name: keyof PostGroupFlags): void {
    this.flags.update((flags) => ({ ...flags, [name]: flags[name] === '1' ? '0' : '1' }));
  }

  protected confirm(): void {
    const { id: aid, groupId: group_id = '' } = this.data();
    // The others may have been set by somebody else since the post was loaded.
    const touched = this.names().filter((name) => this.flags()[name] !== this.known()[name]);
    const flags = Object.fromEntries(touched.map((name) => [name, this.flags()[name]])) as Partial<PostGroupFlags>;
    this.sending.run(
      this.http.post('?route=community/group/set_article_flags', { group_id, aid, ...flags }),
      (type) => void this.common.closeModal({ type }),
    );
  }
}
