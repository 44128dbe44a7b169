import { Component, computed, inject, input } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { ChoiceMenuComponent } from '../common/choice-menu/choice-menu.component';
import { markets } from './markets';

/** A small menu of the markets; it closes with the tapped one. */
@Component({
  selector: 'app-trading-select-symbol',
  imports: [ChoiceMenuComponent],
  template: '<app-choice-menu [choices]="choices" [current]="current()" (chosen)="common.closePopover($event)" />',
})
export class TradingSelectSymbolPage {
  protected readonly common = inject(CommonService);
  /** The present symbol. */
  readonly data = input('');
  protected readonly choices = markets.map((value) => ({ value, label: this.common.getLangByPath(value.label) }));
  protected readonly current = computed(() => markets.find(({ symbol }) => symbol === this.data()));
}
