import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { ListTailComponent } from '../../../components/common/list-tail/list-tail.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { ownList } from '../../../service/own-list';
import { historyList } from './history-list';

const cells = 4;
const thumbnail = '?x-oss-process=image/resize,limit_0,m_fill,w_200,h_200/quality,q_90';

/** The pictures of a conversation, the newest first. */
@Component({
  selector: 'app-search-image',
  imports: [IonContent, IonHeader, ListStateComponent, ListTailComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar inHost [title]="'chat.text.searchPictures' | translate" /></ion-header>
    <ion-content [scrollEvents]="true" (ionScroll)="onScroll($event.target)">
      @if (list.items().length) {
        <div class="grid">
          @for (picture of list.items(); track picture.unique_id) {
            <button
              type="button"
              [attr.aria-label]="('chat.text.image' | translate) + ' ' + ($index + 1)"
              (click)="previewImage($index)"
            >
              <img alt="" loading="lazy" draggable="false" [src]="picture.image + thumbnail" />
            </button>
          }
          @for (cell of empty(); track $index) {
            <i></i>
          }
        </div>
        <app-list-tail [list]="list" />
      } @else {
        <app-list-state shape="media" [list]="list" />
      }
    </ion-content>
  `,
  styles: `
    .grid {
      display: grid;
      grid-template-columns: repeat(4, 1fr);
      gap: 2px;
    }
    button {
      aspect-ratio: 1;
      background: var(--vt-bone);
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
      opacity: var(--vt-picture-dim);
    }
  `,
})
export class SearchImagePage {
  readonly friend_uid = input('');
  readonly wgroup_id = input('');
  private readonly common = inject(CommonService);
  protected readonly thumbnail = thumbnail;
  protected readonly list = historyList(() => ({ page_size: '60', images: '1', ...this.place() }));
  protected readonly empty = computed(() => Array.from({ length: Math.max(0, cells - this.list.items().length) }));

  constructor() {
    ownList(this.list);
  }

  protected async previewImage(index: number): Promise<void> {
    const { PreviewMultiImagePage } = await import('../../../modal/preview-multi-image/preview-multi-image.page');
    const list = this.list.items().map(({ id, image }) => ({ id, image }));
    const componentProps = { list, index, reverse: true, showMenu: true, place: this.place() };
    await this.common.openModal({ component: PreviewMultiImagePage, componentProps, cssClass: 'modal-100' });
  }

  protected async onScroll(content: EventTarget | null): Promise<void> {
    const { scrollHeight, scrollTop, clientHeight } = await (content as HTMLIonContentElement).getScrollElement();
    if (scrollHeight - scrollTop - clientHeight < clientHeight) this.list.next();
  }

  private place() {
    return { friend_uid: this.friend_uid() ?? '', wgroup_id: this.wgroup_id() ?? '' };
  }
}
