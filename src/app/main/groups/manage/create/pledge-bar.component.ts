import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PayBarComponent } from '../../../../components/paying/pay-bar.component';
import { GroupedPipe } from '../../../../pipes/grouped.pipe';
import type { NewCircle } from './new-circle';

/** The end of a page that creates a circle: what it takes from the reader's coins, how many he has, and the button. */
@Component({
  selector: 'app-pledge-bar',
  imports: [GroupedPipe, PayBarComponent, TranslatePipe],
  template: `
    @if (pledge(); as value) {
      <p class="small ink-070">{{ 'community.group.label.pledge' | translate: { value: value | grouped } }}</p>
    }
    <app-pay-bar [paying]="circle().paying" [isDisabled]="isDisabled()" (pay)="pay.emit()">
      {{ 'community.group.button.complete' | translate }}
    </app-pay-bar>
  `,
  styles: `
    p {
      padding: 12px var(--vt-edge) 0;
      text-align: center;
    }
  `,
})
export class PledgeBarComponent {
  readonly circle = input.required<NewCircle>();
  readonly isPaid = input(false);
  /** Something is missing before one can pay. */
  readonly isDisabled = input(false);
  readonly pay = output<void>();
  protected readonly pledge = computed(() => this.circle().pledge(this.isPaid()));
}
