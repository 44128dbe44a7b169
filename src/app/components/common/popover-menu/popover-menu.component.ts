import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { IconDirective } from '../icon/icon.directive';
import type { IconName } from '../icon/icons';

export interface MenuEntry<Value = string> {
  value: Value;
  /** A key, or words as they are. */
  label: string;
  icon: IconName;
}

/**
 * A small menu at the tapped element, which closes with the value of the tapped entry:
 *   const { data }: DialogAnswer<string> = await common.openPopover(PopoverMenuComponent, event, { entries });
 */
@Component({
  selector: 'app-popover-menu',
  imports: [IconDirective, TranslatePipe],
  template: `
    <div class="menu">
      @for (entry of entries(); track entry.value) {
        <button type="button" (click)="choose(entry.value)">
          <svg class="i-20" [icon]="entry.icon"></svg>{{ entry.label | translate }}
        </button>
      }
    </div>
  `,
  styles: '.menu { width: auto; box-shadow: none; }',
})
export class PopoverMenuComponent {
  private readonly common = inject(CommonService);
  readonly entries = input.required<readonly MenuEntry<unknown>[]>();

  protected choose(value: unknown): void {
    void this.common.closePopover(value);
  }
}
