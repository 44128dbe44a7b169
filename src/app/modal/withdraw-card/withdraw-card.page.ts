import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BankCard } from '../../../../contract/members/bank_card';
import { ChoiceRowComponent } from '../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { ownRecord } from '../../service/own-record';

/** To which card the money goes. Closes with the tapped one; another one can be added from here. */
@Component({
  selector: 'app-withdraw-card',
  imports: [ChoiceRowComponent, IconDirective, ListStateComponent, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'wallet.text.selectCard' | translate" />
    <div class="form">
      @if (cards.record(); as list) {
        <div role="radiogroup" [attr.aria-label]="'wallet.text.selectCard' | translate">
          @for (card of list; track card.id) {
            <button choice="radio" [on]="card.id === selected()?.id" (click)="choose(card)">
              <svg icon="card"></svg>{{ card.name }}<small class="num">{{ card.num }}</small>
            </button>
          }
        </div>
        <button type="button" class="cell accent" (click)="add()">
          <svg icon="plus"></svg>{{ 'wallet.text.goAddCard' | translate }}
        </button>
      } @else {
        <app-list-state [list]="cards" [rows]="2" />
      }
    </div>
  `,
  styleUrl: '../sheet-form.css',
  styles: `
    .form {
      gap: 0;
      padding: 0 4px 16px;
    }
  `,
})
export class WithdrawCardPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly selected = input<BankCard>();
  protected readonly cards = ownRecord(() => this.http.post('?route=members/userinfo/find_my_bank_card', {}));

  protected choose(card: BankCard): void {
    void this.common.closeModal(card);
  }

  protected async add(): Promise<void> {
    await this.common.closeModal();
    const name = this.common.getLangByPath('wallet.text.addCard');
    this.common.gotoDetail('ucenter/wallet/add-card', {}, { needlogin: true, fullscreen: false, name });
  }
}
