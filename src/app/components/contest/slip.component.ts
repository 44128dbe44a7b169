/*
 * Frames the content of a contest card: a layer, a close button, an optional head about the
 * person, and whatever stands between the tags. The button and the layer both end in `closed`, and
 * the card stays until the parent takes it away.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContestWinner } from '../../../../contract/cms/contest-document';
import { IconDirective } from '../common/icon/icon.directive';
import { LayerComponent } from '../common/layer/layer.component';
import { UserAvatarComponent } from '../common/user-avatar/user-avatar.component';
import { UserPages } from '../people/user-pages';

/**
 * The head needs an account number besides the winner's fields; the detail and chart cards hand
 * over their own kinds of record, which have both.
 */
type Trader = ContestWinner & { trade_account: string };

/** A dark card over the page about somebody in a contest; his face and name lead to his home. */
@Component({
  selector: 'app-slip',
  imports: [IconDirective, LayerComponent, TranslatePipe, UserAvatarComponent],
  template: `
    <app-layer (closed)="closed.emit()">
      <div class="slip">
        <button class="tap" [attr.aria-label]="'common.button.close' | translate" (click)="closed.emit()">
          <svg icon="close" class="i-20"></svg>
        </button>
        @if (user(); as user) {
          <button class="whom" (click)="gotoUserHome(user)">
            <app-user-avatar [width]="72" [height]="72" [avatar]="user.mzqheadimg" />
            <h3>
              <span class="cut">{{ user.nickname }}</span>
            </h3>
            <p class="small num">{{ 'tradeMatch.text.tradeAcc' | translate }}: {{ user.trade_account }}</p>
          </button>
        }
        <ng-content />
      </div>
    </app-layer>
  `,
  styles: `
    /* A card longer than the screen scrolls with its layer. */
    .slip {
      max-height: none;
      min-height: 120px;
      --vt-bone: var(--vt-veil-light);
    }
    .slip > .tap {
      z-index: 1;
    }
    .whom {
      display: block;
      width: 100%;
    }
    .whom .av {
      margin: -36px auto 4px;
    }
    h3 {
      padding: 0 28px;
    }
  `,
})
export class SlipComponent {
  private readonly pages = inject(UserPages);
  /**
   * Without a person the head is left out, but the close button stays, so a card that is still
   * loading or has failed can be closed.
   */
  readonly user = input<Trader>();
  readonly closed = output<void>();

  protected gotoUserHome(user: Trader): void {
    // Listeners run before this returns, so the card is told to go before the next page is asked
    // for. They may drop the record it showed; `user` is an argument and still at hand.
    this.closed.emit();
    this.pages.gotoPerson(user);
  }
}
