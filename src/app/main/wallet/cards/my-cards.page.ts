import { Component, DestroyRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { BankCard } from '../../../../../contract/members/bank_card';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownRecord } from '../../../service/own-record';
import { tellPurseChanged, whenBackWithChanges } from '../../../service/purse-changes';
import { Sending } from '../../../service/sending';
import { loadAhead } from '../../../utils/load-ahead';

/** The bank cards to which the reader can withdraw. */
@Component({
  selector: 'app-my-cards',
  imports: [IconDirective, IonContent, IonHeader, ListStateComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header><app-page-bar [title]="'wallet.text.myCards' | translate" /></ion-header>
    <ion-content>
      @for (card of cards.record(); track card.id) {
        <article class="bank">
          <b>{{ card.name }}</b>
          <span class="small">{{ 'wallet.text.debitCard' | translate }}</span>
          <span class="number num">{{ card.num }}</span>
          <button
            type="button"
            class="tap"
            [disabled]="sending.isOn()"
            [attr.aria-label]="'wallet.text.removeCard' | translate"
            (click)="remove(card)"
          >
            <svg icon="trash" class="i-20"></svg>
          </button>
        </article>
      }
      @if (!cards.record()?.length) {
        <app-list-state [list]="cards" [rows]="2" [msg]="'wallet.text.noCardNow' | translate" />
      }
      @if (cards.record()) {
        <div class="group">
          <button type="button" class="cell accent" (click)="add()">
            <svg icon="plus"></svg>{{ 'wallet.text.goAddCard' | translate }}
          </button>
        </div>
      }
    </ion-content>
  `,
  styles: `
    .bank {
      position: relative;
      display: grid;
      gap: 2px;
      margin: 16px var(--vt-edge);
      padding: 16px 52px 16px 16px;
      border-radius: var(--vt-radius-card);
      background: var(--vt-purse);
      color: var(--vt-on-picture);
    }
    .bank .small {
      color: var(--vt-on-picture-soft);
    }
    .number {
      margin-top: 12px;
      font-size: var(--vt-text-title);
      line-height: var(--vt-lead-title);
    }
    .tap {
      position: absolute;
      top: 50%;
      right: 4px;
      margin-top: calc(var(--vt-tap) / -2);
    }
    .group {
      margin-top: 16px;
    }
  `,
})
export class MyCardsPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly page = inject(DestroyRef);
  protected readonly cards = ownRecord(() => this.http.post('?route=members/userinfo/find_my_bank_card', {}));
  protected readonly sending = new Sending();

  constructor() {
    whenBackWithChanges(() => this.cards.load());
    loadAhead(() => import('./add-card.page'));
  }

  protected add(): void {
    const name = this.common.getLangByPath('wallet.text.addCard');
    this.common.gotoDetail('ucenter/wallet/add-card', {}, { needlogin: true, name });
  }

  protected remove({ id, name, num }: BankCard): void {
    const request = () => this.http.post('?route=members/userinfo/del_bank_card', { id });
    const question = `${name}(${num.slice(-4)})`;
    this.common.openDeleteConfirm(question, this.common.getLangByPath('wallet.text.isRemoveCard'), () =>
      this.sending.run(request(), () => {
        this.cards.record.update((cards) => cards?.filter((card) => card.id !== id));
        this.common.openSuccessToast(this.common.getLangByPath('shop.label.delSuccess'));
        tellPurseChanged({ isOutside: this.page.destroyed });
      }),
    );
  }
}
