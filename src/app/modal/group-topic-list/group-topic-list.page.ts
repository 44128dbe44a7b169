import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { OneOfTexts } from '../../components/groups/manage/one-of-texts';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';

/** What a circle is about. Closes with `{ type, val }`, the tapped text. */
@Component({
  selector: 'app-group-topic-list',
  imports: [ListStateComponent, PickerFrameComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-picker-frame [title]="'modal.title.groupTopicList' | translate" [hasConfirm]="false">
      <div role="radiogroup" [attr.aria-label]="'modal.title.groupTopicList' | translate">
        @for (option of options(); track option) {
          <app-picker-row isSingle [isChosen]="option === chosen()" (chosen)="choose(option)">
            <span class="grow">{{ option }}</span>
          </app-picker-row>
        } @empty {
          <app-list-state shape="news" [list]="awaited()" />
        }
      </div>
    </app-picker-frame>
  `,
  styles: 'app-picker-row { --from: var(--vt-edge); }',
})
export class GroupTopicListPage extends OneOfTexts {}
