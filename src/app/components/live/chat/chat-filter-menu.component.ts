import { Component, computed, inject, input } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { ChoiceMenuComponent, type MenuChoice } from '../../common/choice-menu/choice-menu.component';
import type { ChatFilter } from './live-talk';

/** Whose messages a live room shows. Closes with the choice. */
@Component({
  selector: 'app-chat-filter-menu',
  imports: [ChoiceMenuComponent],
  template: `
    @if (analystList()) {
      <app-choice-menu [choices]="choices()" [current]="current()" (chosen)="common.closePopover($event)" />
    }
  `,
})
export class ChatFilterMenuComponent {
  protected readonly common = inject(CommonService);
  readonly analystList = input<readonly { uid: string; nickname: string }[]>();
  readonly current = input<ChatFilter>('all');

  protected readonly choices = computed((): MenuChoice<ChatFilter>[] => [
    { value: 'all', label: this.common.getLangByPath('education.text.allpeople') },
    { value: 'teacher_all', label: this.common.getLangByPath('education.text.allAnalyst') },
    ...(this.analystList() ?? []).map((analyst) => ({ value: analyst, label: analyst.nickname })),
  ]);
}
