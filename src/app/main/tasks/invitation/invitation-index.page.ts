import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenRewarded } from '../../../service/new-notices';
import { ownRecord } from '../../../service/own-record';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { complete, type Gesture } from '../../../utils/paged-list';
import { InvitationCardComponent, kinds } from './invitation-card.component';

const noSecondTapWithin = 1500;

/** One's codes to hand on: whoever registers with one earns its owner a reward. */
@Component({
  selector: 'app-invitation-index',
  imports: [
    IconDirective,
    InvitationCardComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    NoDataComponent,
    PageBarComponent,
    PullComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="lined">
      <app-page-bar [title]="'invitation.title.index' | translate" />
    </ion-header>
    <ion-content>
      <app-pull (pulled)="load($event)" />
      <div class="ways">
        <button type="button" class="btn wide soft" [disabled]="sending.isOn()" (click)="generate()">
          <svg icon="plus" class="i-16"></svg>{{ 'invitation.label.GenerateRegularInvitationCode' | translate }}
        </button>
        <button type="button" class="btn text" (click)="gotoRecord()">
          {{ 'invitation.label.History' | translate }}
        </button>
      </div>
      @for (group of codes.record(); track group.type) {
        @if (group.type === '1' || group.code_data.length) {
          <section [class]="kinds[group.type].group">
            <h2 class="heading">{{ kinds[group.type].heading | translate }}</h2>
            @for (code of group.code_data; track code.code) {
              <app-invitation-card [code]="code" />
            } @empty {
              <app-no-data margin="20px 0" [msg]="'invitation.label.noCodes' | translate" />
            }
          </section>
        }
      } @empty {
        <app-list-state [list]="codes" [rows]="3" />
      }
    </ion-content>
  `,
  styles: `
    .ways {
      display: flex;
      align-items: center;
      margin: 16px 4px 16px var(--vt-edge);
    }
    section {
      padding-bottom: 8px;
    }
  `,
})
export class InvitationIndexPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly kinds = kinds;
  protected readonly sending = new Sending();
  /** What can't be had leaves none of the old ones: they may be used up by now. */
  protected readonly codes = ownRecord(() =>
    this.http.post('?route=members/invitation_code/get_my_code', {}).pipe(
      tap({
        next: ({ errcode }) => errcode !== '0' && this.codes.record.set(undefined),
        error: () => this.codes.record.set(undefined),
      }),
    ),
  );
  private madeAt = 0;

  constructor() {
    // A friend has come, and used one up.
    whenRewarded(() => this.codes.load());
  }

  protected load(gesture?: Gesture): void {
    complete(gesture);
    this.codes.load();
  }

  protected generate(): void {
    if (!this.http.getToken()) return this.common.openLoginPage();
    if (Date.now() - this.madeAt < noSecondTapWithin) return;
    this.madeAt = Date.now();
    // Whoever sees the new one although its answer got lost means another one.
    const [latest] = this.codes.record()?.[0]?.code_data ?? [];
    const request = sendOnce(`invitation code after ${latest?.code ?? 'none'}`, (request_id) =>
      this.http.post('?route=members/invitation_code/generated_code', { request_id }),
    );
    this.sending.run(request, () => {
      this.codes.load();
      this.common.openSuccessToast(this.common.getLangByPath('invitation.label.operationSuccessful'));
    });
  }

  protected gotoRecord(): void {
    const name = this.common.getLangByPath('invitation.label.History');
    this.common.gotoDetail('invitation/record', null, { needlogin: true, name });
  }
}
