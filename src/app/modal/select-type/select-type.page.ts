import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { PickerRowComponent } from '../../components/picking/picker-row.component';
import { CommonService } from '../../service/common.service';
import { getQualificationTypes } from '../../utils/qualifications';

/** What kind of qualification it is. Closes with the type that was tapped, or with none. */
@Component({
  selector: 'app-select-type',
  imports: [PickerFrameComponent, PickerRowComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="'modal.title.qualificationType' | translate"
      [label]="'modal.label.clearAll' | translate"
      (confirmed)="choose({ code: '', name: '' })"
    >
      <div role="radiogroup" [attr.aria-label]="'modal.title.qualificationType' | translate">
        @for (type of types; track type.code) {
          <app-picker-row isSingle [isChosen]="type.code === item().code" (chosen)="choose(type)">
            <span class="grow">{{ type.name }}</span>
          </app-picker-row>
        }
      </div>
    </app-picker-frame>
  `,
  styles: 'app-picker-row { --from: var(--vt-edge); }',
})
export class SelectTypePage {
  private readonly common = inject(CommonService);
  readonly item = input({ code: '', name: '' });
  protected readonly types = getQualificationTypes().filter(({ canapply }) => canapply);

  protected choose(type: { code: string; name: string }): void {
    void this.common.closeModal(type);
  }
}
