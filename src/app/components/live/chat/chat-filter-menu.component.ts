import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import type { ChatFilter } from './live-talk';

/** Whose messages a live room shows. Closes with the choice. */
@Component({
  selector: 'app-chat-filter-menu',
  imports: [TranslatePipe],
  template: `
    @if (analystList(); as analysts) {
      <div class="menu">
        <button type="button" (click)="choose('all')">{{ 'education.text.allpeople' | translate }}</button>
        <button type="button" (click)="choose('teacher_all')">{{ 'education.text.allAnalyst' | translate }}</button>
        @for (analyst of analysts; track analyst.uid) {
          <button type="button" (click)="choose(analyst)">
            <span class="cut">{{ analyst.nickname }}</span>
          </button>
        }
      </div>
    }
  `,
  styles: `
    .menu {
      width: auto;
      box-shadow: none;
    }
    .menu button {
      justify-content: flex-end;
    }
  `,
})
export class ChatFilterMenuComponent {
  private readonly common = inject(CommonService);
  readonly analystList = input<readonly { uid: string; nickname: string }[]>();

  protected choose(filter: ChatFilter): void {
    void this.common.closePopover(filter);
  }
}
