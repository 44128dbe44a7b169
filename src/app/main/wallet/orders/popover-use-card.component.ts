import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LayerComponent } from '../../../components/common/layer/layer.component';

/** Asks before a card is used up. */
@Component({
  selector: 'app-popover-use-card',
  imports: [LayerComponent, TranslatePipe],
  template: `
    @if (showPopover()) {
      <app-layer [isHeld]="isBusy()" (closed)="hide.emit()">
        <div class="alert">
          <h3>{{ 'shop.label.UsingCoupons' | translate }}</h3>
          <p>
            {{ 'shop.label.YouAreAboutToUse' | translate
            }}<b>{{ 'shop.label.namedCard' | translate: { name: cardName() } }}</b
            >{{ 'shop.label.DoYouWantToContinue' | translate }}
          </p>
          <div class="row">
            <button type="button" [disabled]="isBusy()" (click)="hide.emit()">
              {{ 'shop.label.cancel' | translate }}
            </button>
            <button type="button" [disabled]="isBusy()" (click)="next.emit()">
              @if (isBusy()) {
                <i class="spin"></i>
              }
              {{ 'shop.label.useNow' | translate }}
            </button>
          </div>
        </div>
      </app-layer>
    }
  `,
})
export class UseCardPopoverComponent {
  readonly cardName = input('');
  readonly showPopover = input(false);
  readonly isBusy = input(false);
  readonly hide = output<void>();
  readonly next = output<void>();
}
