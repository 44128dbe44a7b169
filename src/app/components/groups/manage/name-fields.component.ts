import { Component, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { DescriptionFieldComponent } from './description-field.component';

/** How a new circle is called, and what it says of itself: `<app-name-fields [(name)]="name" [(description)]="description" />`. */
@Component({
  selector: 'app-name-fields',
  imports: [DescriptionFieldComponent, FormsModule, TranslatePipe],
  template: `
    <h2 class="heading">{{ 'groupSetting.label.name' | translate }}</h2>
    <label class="group cell">
      <input
        type="text"
        maxlength="30"
        [placeholder]="'community.group.tips.please_input_name' | translate"
        [attr.aria-label]="'groupSetting.label.name' | translate"
        [ngModel]="name()"
        (ngModelChange)="name.set($event)"
      />
    </label>
    <h2 class="heading">{{ 'groupSetting.label.description' | translate }}</h2>
    <app-description-field
      [placeholder]="'community.group.tips.please_input_description' | translate"
      [(text)]="description"
    />
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--vt-space-4);
    }
    .cell {
      width: auto;
    }
    input {
      width: 100%;
      outline: 0;
    }
  `,
})
export class NameFieldsComponent {
  readonly name = model('');
  readonly description = model('');
}
