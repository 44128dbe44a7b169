import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatRecommendArticle } from '../../../../contract/wchat/wmsg';
import { type ListFace, ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { whenOnline } from '../../utils/coming-back';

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
      @for (article of recommandList(); track article.id) {
        <app-picker-row isSingle [isChosen]="checkVal() === article" (chosen)="checkVal.set(article)">
          <span class="grow cut-2">{{ article.content }}</span>
        </app-picker-row>
      } @empty {
        <app-list-state shape="media" [state]="state()" [msg]="'chat.text.noPosts' | translate" (retry)="load()" />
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
  protected readonly recommandList = signal<readonly ChatRecommendArticle[]>([]);
  protected readonly checkVal = signal<ChatRecommendArticle | undefined>(undefined);
  protected readonly state = signal<ListFace>('loading');

  constructor() {
    this.load();
    whenOnline(() => this.recommandList().length || this.load());
  }

  protected load(): void {
    this.state.set('loading');
    this.http.post('?route=wchat/wmsg/my_recommend_articles', { page: '1', page_size: '50' }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) this.recommandList.set(data);
        this.state.set('empty');
      },
      error: () => this.state.set('failed'),
    });
  }

  protected finish(): void {
    void this.common.closeModal(this.checkVal());
  }
}
