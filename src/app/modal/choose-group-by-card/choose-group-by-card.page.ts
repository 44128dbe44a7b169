import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Group } from '../../../../contract/community/group';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { ownRecord } from '../../service/own-record';

/** For which of the reader's circles a card is used. Closes with that circle. */
@Component({
  selector: 'app-choose-group-by-card',
  imports: [ListStateComponent, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'shop.label.chooseGroupExpen' | translate" />
    <div class="form">
      @for (group of open(); track group.id) {
        <button type="button" class="cell" (click)="choose(group)">
          <span class="grow cut">{{ group.name }}</span>
        </button>
      } @empty {
        <app-list-state [list]="groups" [rows]="2" [msg]="'shop.label.noOwnGroups' | translate" />
      }
    </div>
  `,
  styleUrl: '../sheet-form.css',
  styles: `
    .form {
      gap: 0;
      padding: 0 4px 16px;
    }
    .cell {
      flex: none;
      --from: 12px;
    }
  `,
})
export class ChooseGroupByCardPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly groups = ownRecord(() =>
    this.http.post('?route=community/group/get', { mine: '1', page: '1', pageSize: '200', sort_type: 'top' }),
  );
  protected readonly open = computed(() => this.groups.record()?.filter(({ status }) => status === '1') ?? []);

  protected choose(group: Group): void {
    const text = (key: string) => this.common.getLangByPath(key);
    const question = `${text('shop.label.forGroup')}${group.name} ${text('shop.label.useExpenCard')}`;
    this.common.openConfirm(question, () => void this.common.closeModal(group));
  }
}
