import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';

/** Says that "@" calls the people whom one follows. */
@Component({
  selector: 'app-friend-list-guidance',
  imports: [TranslatePipe],
  template: `
    <p>{{ 'community.text.mentionGuidance' | translate }}</p>
    <button type="button" class="btn mini" (click)="close()">{{ 'common.button.know' | translate }}</button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: end;
      gap: 12px;
      padding: 16px;
    }
  `,
  host: { '(dismissed)': 'close()' },
})
export class FriendListGuidancePage {
  private readonly common = inject(CommonService);

  protected close(): void {
    void this.common.closePopover();
  }
}
