import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProposalDetails } from '../../../../../../contract/cms/proposal';
import { ChoiceRowComponent } from '../../../../components/common/choice-row/choice-row.component';
import { LayerComponent } from '../../../../components/common/layer/layer.component';
import { putAway } from '../../../../utils/storage';
import { isWithin } from './sign-up-state';

/** Tells somebody for whom the contest is over while it goes on, until he doesn't want to hear it any more. */
@Component({
  selector: 'app-quit-notice',
  imports: [ChoiceRowComponent, LayerComponent, TranslatePipe],
  template: `
    @if (isDue()) {
      <app-layer (closed)="closeNotce()">
        <div class="alert">
          <h3>{{ 'tradeMatch.text.quitMatch' | translate }}</h3>
          <p>{{ 'tradeMatch.text.quitMatch2' | translate }}</p>
          <button choice="checkbox" [on]="noNoticeValue()" (click)="noticeChange()">
            {{ 'tradeMatch.text.nomore' | translate }}
          </button>
          <div class="row">
            <button class="accent" (click)="closeNotce()">{{ 'tradeMatch.text.gotit' | translate }}</button>
          </div>
        </div>
      </app-layer>
    }
  `,
})
export class QuitNoticeComponent {
  readonly plan = input.required<ProposalDetails>();
  readonly now = input.required<number>();
  protected readonly noNoticeValue = signal(false);
  private readonly name = computed(() => `noQuitNotice${this.plan().code}`);
  /** The status that brings it; none once it has been read. */
  private readonly showNotice = linkedSignal(() => this.plan().join_status);
  protected readonly isDue = computed(() => {
    const { btime, etime } = this.plan();
    const isOut = ['3', '4', '5'].includes(this.showNotice());
    return isOut && !putAway.has(this.name()) && isWithin(btime, etime, this.now());
  });

  protected noticeChange(): void {
    this.noNoticeValue.update((isOn) => !isOn);
  }

  protected closeNotce(): void {
    if (this.noNoticeValue()) putAway.add(this.name());
    this.showNotice.set('');
  }
}
