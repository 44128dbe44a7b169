import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { NoDataComponent } from '../no-data/no-data.component';

/** What a guest sees in place of what would be his own. */
@Component({
  selector: 'app-sign-in-first',
  imports: [NoDataComponent, TranslatePipe],
  template: `
    <app-no-data [msg]="'common.tips.signInFirst' | translate">
      <button class="btn soft" (click)="common.openLoginPage()">
        {{ 'ucenter.label.loginOrRegister' | translate }}
      </button>
    </app-no-data>
  `,
})
export class SignInFirstComponent {
  protected readonly common = inject(CommonService);
}
