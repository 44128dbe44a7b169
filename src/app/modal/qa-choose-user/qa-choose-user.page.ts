import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QaOfferingAnswerer } from '../../../../contract/qa/question';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { LongListComponent } from '../../components/long-list/long-list.component';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import { PersonLineComponent } from '../../components/people/person-line.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { SearchBoxComponent } from '../../components/search-box/search-box.component';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { counted } from '../../utils/counted';
import { PagedList } from '../../utils/paged-list';

const everybody = { pageSize: 20, price_range: '', tag: '', consult_range: '', rate_score: '' };

/** Somebody who takes paid questions. */
@Component({
  selector: 'app-qa-choose-user',
  imports: [
    GroupedPipe,
    IconDirective,
    LongListComponent,
    PersonLineComponent,
    PickerFrameComponent,
    RowOfDirective,
    SearchBoxComponent,
    TranslatePipe,
  ],
  template: `
    <app-picker-frame
      [title]="('qa.label.choose' | translate) + ('qa.label.answerUser' | translate)"
      [hasConfirm]="false"
    >
      <div head class="find-bar">
        <app-search-box [placeholder]="'qa.label.inputKeyword' | translate" (changed)="search($event)" />
      </div>
      <app-long-list shape="person" [list]="list" [pull]="false" [msg]="'qa.label.noAnswerers' | translate">
        <ng-template [rowOf]="list" let-user>
          <button type="button" class="cell" (click)="choose(user)">
            <app-person-line [user]="user" [note]="noteOf(user)" />
            <span class="gold-price">
              @if (user.dianquan) {
                <svg icon="coin" class="i-12"></svg>{{ user.dianquan | grouped }}
              } @else {
                {{ 'qa.label.free' | translate }}
              }
            </span>
          </button>
        </ng-template>
      </app-long-list>
    </app-picker-frame>
  `,
  styles: '.cell { padding-inline: var(--vt-edge); }',
})
export class QaChooseUserPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private keywords = '';
  protected readonly list = new PagedList<QaOfferingAnswerer>({
    idOf: ({ uid }) => uid,
    load: (page) =>
      this.http.post('?route=qa/question/recommend_answer', { ...everybody, keywords: this.keywords, page }),
  });

  constructor() {
    this.list.start();
  }

  protected search(keywords: string): void {
    this.keywords = keywords;
    this.list.start({ clear: true });
  }

  protected noteOf({ consult_count, tag }: QaOfferingAnswerer): string {
    return [counted(consult_count, this.common.getLangByPath('qa.label.consultations')), ...tag].join(' · ');
  }

  protected choose(user: QaOfferingAnswerer): void {
    void this.common.closeModal(user);
  }
}
