import { Component, inject, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { CommonService } from '../../service/common.service';

const labels = {
  name: 'ucenter.label.name',
  nationality: 'ucenter.label.nationality',
  id_number: 'ucenter.label.id_number',
};

/** One line of an identity card, to correct. Closes with the text. */
@Component({
  selector: 'app-edit-input',
  imports: [FormsModule, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="labels[key()] | translate"
      [label]="'authen.label.sure' | translate"
      (confirmed)="submit()"
    >
      <form (ngSubmit)="submit()">
        <label class="input">
          <span class="label">{{ labels[key()] | translate }}{{ 'common.label.colon' | translate }}</span>
          <input
            name="value"
            autocomplete="off"
            enterkeyhint="done"
            class="grow"
            maxlength="100"
            [placeholder]="'authen.label.input' | translate"
            [(ngModel)]="value"
          />
        </label>
      </form>
    </app-picker-frame>
  `,
  styles: 'form { padding: 12px var(--vt-edge); } .label { width: auto; }',
})
export class EditInputPage {
  private readonly common = inject(CommonService);
  readonly key = input<keyof typeof labels>('name');
  readonly val = input('');
  protected readonly labels = labels;
  protected readonly value = linkedSignal(() => this.val());

  protected submit(): void {
    void this.common.closeModal(this.value());
  }
}
