import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatRecommendArticle } from '../../../../contract/wchat/wmsg';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { SingleRecord } from '../../utils/single-record';

/** One of the reader's own posts, to go with the next chat message. Closes with it, or with nothing. */
@Component({
  selector: 'app-recommand-modal',
  imports: [ListStateComponent, PickerFrameComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'chat.text.chatRecommandTitle' | translate"
      [label]="'chat.text.Finish' | translate"
      (confirmed)="finish()"
    >
      <p head class="about">{{ 'chat.text.chatRecommandSubTitle' | translate }}</p>
      @for (article of posts.record(); track article.id) {
        <app-picker-row isSingle [isChosen]="checkVal() === article" (chosen)="checkVal.set(article)">
          <span class="grow cut-2">{{ article.content }}</span>
        </app-picker-row>
      } @empty {
        <app-list-state shape="media" [list]="posts" [msg]="'chat.text.noPosts' | translate" />
      }
    </app-picker-frame>
  `,
  styles: `
    .about {
      padding: 8px var(--vt-edge) 12px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
    }
    app-picker-row {
      --from: var(--vt-edge);
    }
    .cut-2 {
      margin-block: 12px;
    }
  `,
})
export class RecommandModalPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly posts = new SingleRecord(() =>
    this.http.post('?route=wchat/wmsg/my_recommend_articles', { page: '1', page_size: '50' }),
  );
  protected readonly checkVal = signal<ChatRecommendArticle | undefined>(undefined);

  constructor() {
    this.posts.load();
  }

  protected finish(): void {
    void this.common.closeModal(this.checkVal());
  }
}
