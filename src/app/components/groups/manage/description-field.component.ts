import { Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { GrowingDirective } from '../../common/growing/growing.directive';

/** The introduction of a circle, and how long it is. */
@Component({
  selector: 'app-description-field',
  imports: [FormsModule, GrowingDirective],
  template: `
    <label class="group">
      <textarea
        appGrowing
        [placeholder]="placeholder()"
        [attr.aria-label]="placeholder()"
        [ngModel]="text()"
        (ngModelChange)="text.set($event)"
      ></textarea>
      <span class="left small num" [class.over]="text().length > longest">{{ text().length }}/{{ longest }}</span>
    </label>
  `,
  styles: `
    label {
      display: flex;
      flex-direction: column;
      padding: 12px;
    }
    textarea {
      min-height: 72px;
      max-height: 40vh;
      border: 0;
      outline: 0;
      resize: none;
      font: inherit;
      color: inherit;
      background: none;
    }
    .left {
      align-self: flex-end;
      color: var(--vt-font-color-050);
    }
    .over {
      color: var(--vt-danger);
    }
  `,
})
export class DescriptionFieldComponent {
  readonly text = model('');
  readonly placeholder = input('');
  protected readonly longest = 200;
}
