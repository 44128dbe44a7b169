import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { EncyclopediaArticle } from '../../../../../contract/cms/investment_encyclopedia';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';

type Entry = Pick<EncyclopediaArticle, 'id' | 'title' | 'initial' | 'catgory_name'>;

/** The words of the markets, by their letters. */
@Component({
  selector: 'app-encyclopedia',
  imports: [IconDirective, IonContent, IonHeader, ListStateComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'education.title.encyclopedia' | translate" /></ion-header>
    <ion-content>
      @for (letter of letters(); track letter.initial) {
        <h2 class="letter-head">{{ letter.initial }}</h2>
        <ul class="entries">
          @for (entry of letter.entries; track entry.id) {
            <li>
              <button type="button" class="cell" (click)="gotoDetail(entry)">
                <span class="grow">{{ entry.title }}</span>
                <span class="value">{{ entry.catgory_name }}</span>
                <svg icon="next" class="i-16 go"></svg>
              </button>
            </li>
          }
        </ul>
      } @empty {
        <app-list-state [list]="list" />
      }
    </ion-content>
  `,
  styles: `
    .cell {
      min-height: 52px;
      padding: 0 var(--vt-edge);
    }
    .entries > li + li::before {
      left: var(--vt-edge);
    }
  `,
})
export class EncyclopediaPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly list = new PagedList<Entry>({
    idOf: ({ id }) => id,
    load: () => this.http.post('?route=cms/investment_encyclopedia/get', {}),
  });
  protected readonly letters = computed(() => {
    const entries = this.list.items();
    const initials = [...new Set(entries.map(({ initial }) => initial))];
    return initials.map((initial) => ({ initial, entries: entries.filter((entry) => entry.initial === initial) }));
  });

  constructor() {
    this.list.start();
  }

  protected gotoDetail({ id }: Entry): void {
    this.common.gotoDetail(`tabs/education/encyclopedia/detail/${id}`);
  }
}
