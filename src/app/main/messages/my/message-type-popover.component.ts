import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CommonService } from '../../../service/common.service';
import { directions, type Direction } from './my-messages';

/** Chooses between the comments that one has received and those that one has sent; closes with `{ type }`. */
@Component({
  selector: 'app-message-type-popover',
  imports: [IconDirective, TranslatePipe],
  template: `
    @for (type of types; track type) {
      <button [class.accent]="type === currentType()" (click)="selectType(type)">
        <span class="grow">{{ directions[type] | translate }}{{ 'news.text.comment' | translate }}</span>
        @if (type === currentType()) {
          <svg icon="check" class="i-20"></svg>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      width: auto;
      box-shadow: none;
    }
  `,
  host: { class: 'menu' },
})
export class MessageTypePopoverComponent {
  private readonly common = inject(CommonService);

  readonly currentType = input.required<Direction>();
  protected readonly types: readonly Direction[] = [1, 2];
  protected readonly directions = directions;

  protected selectType(type: Direction): void {
    void this.common.closePopover({ type });
  }
}
