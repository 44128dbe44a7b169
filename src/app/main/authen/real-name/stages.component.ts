import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** How far the certification has come: photos, what they say, the face. */
@Component({
  selector: 'app-stages',
  imports: [TranslatePipe],
  template: `
    <ol class="steps">
      @for (stage of stages; track stage) {
        <li
          [class.past]="$index < at()"
          [class.now]="$index === at()"
          [attr.aria-current]="$index === at() ? 'step' : null"
        >
          {{ stage | translate }}
        </li>
      }
    </ol>
  `,
  styles: '.steps { margin: 0 0 20px; }',
})
export class StagesComponent {
  readonly at = input.required<number>();
  protected readonly stages = ['authen.step.photo', 'authen.step.check', 'authen.step.face'];
}
