import { Component, inject, input } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { ChoiceMenuComponent, type MenuChoice } from './choice-menu.component';

/**
 * One of a few values in a small menu at the tapped element; it closes with the tapped one.
 *   const { data }: DialogAnswer<string> = await common.openPopover(ChoicePopoverPage, event, { choices, current });
 */
@Component({
  selector: 'app-choice-popover',
  imports: [ChoiceMenuComponent],
  template: '<app-choice-menu [choices]="choices()" [current]="current()" (chosen)="common.closePopover($event)" />',
})
export class ChoicePopoverPage {
  protected readonly common = inject(CommonService);
  readonly choices = input.required<readonly MenuChoice<string>[]>();
  readonly current = input<string>();
}
