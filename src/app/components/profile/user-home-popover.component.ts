/*
 * Turns a tap in the menu into a report, a block or an unblock of one user. The component that
 * opens it passes in who that is and whether he is blocked already, and this last value picks
 * which of the two opposite actions the second button runs. The work itself lies with the report
 * and blocking services.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';
import { ReportFlow } from '../community/report-flow';
import { Blocking } from '../people/blocking';

/** What else a reader can do with somebody whose home he sees. The menu stays until he has decided. */
@Component({
  selector: 'app-user-home-popover',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button (click)="reportUser()">
      <svg icon="warn" class="i-20"></svg>{{ 'community.text.report_user' | translate }}
    </button>
    @if (type() !== '2') {
      <button (click)="isBlocked() ? unblock() : banuser()">
        <svg icon="block" class="i-20"></svg>
        {{ (isBlocked() ? 'ucenter.label.unshielded' : 'community.text.shield') | translate }}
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
export class UserHomePopoverComponent {
  private readonly blocking = inject(Blocking);
  private readonly common = inject(CommonService);
  private readonly reports = inject(ReportFlow);

  /** The user's uid. */
  readonly targetId = input.required<string>();
  readonly nickname = input('');
  /** "2" for an institution, which can't be blocked. */
  readonly type = input('');
  readonly isBlocked = input(false);

  protected reportUser(): void {
    // Handed over instead of called here, so that the report flow determines when the menu goes.
    const close = () => void this.common.closePopover();
    void this.reports.reportUser({ uid: this.targetId(), nickname: this.nickname() }, close);
  }

  protected unblock(): void {
    // Closes right away, since unblock gets no callback that could do it later.
    void this.common.closePopover();
    this.blocking.unblock({ uid: this.targetId(), nickname: this.nickname() });
  }

  protected banuser(): void {
    // The closing travels as a callback, as it does for a report; calling it here would take the
    // menu away before the block is decided.
    this.blocking.block(this.targetId(), () => void this.common.closePopover());
  }
}
