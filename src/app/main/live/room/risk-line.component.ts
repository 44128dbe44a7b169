import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { Room } from './room';

/** The risk notice above the talk: one line, or all of it after a tap. */
@Component({
  selector: 'app-risk-line',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (tip(); as shown) {
      @if (!hideTopRiskNotice()) {
        <div class="warn-line" [class.whole]="showTopRiskNotice()">
          <button
            type="button"
            class="grow"
            [attr.aria-expanded]="showTopRiskNotice()"
            (click)="showTopRiskNotice.set(!showTopRiskNotice())"
          >
            <span [class.cut]="!showTopRiskNotice()"
              >{{ 'education.text.risktnc' | translate }}{{ 'common.label.colon' | translate }}{{ shown.content }}</span
            >
            <svg class="i-12" [icon]="showTopRiskNotice() ? 'up' : 'down'"></svg>
          </button>
          @if (+shown.is_close === 1) {
            <button
              type="button"
              class="off"
              [attr.aria-label]="'common.button.close' | translate"
              (click)="hideTopRiskNotice.set(true)"
            >
              <svg icon="close" class="i-12"></svg>
            </button>
          }
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }
    .warn-line {
      height: auto;
      min-height: 32px;
      padding-right: 0;
    }
    .grow {
      display: flex;
      align-items: center;
      gap: 4px;
      min-height: 32px;
      text-align: left;
    }
    .grow > span {
      flex: 1;
      min-width: 0;
    }
    .whole .grow {
      padding: 6px 0;
    }
    .off {
      align-self: stretch;
      padding: 0 var(--vt-edge) 0 12px;
    }
  `,
})
export class RiskLineComponent {
  private readonly room = inject(Room);
  protected readonly tip = computed(() => this.room.detail()?.chat_top_risk_tip);
  protected readonly showTopRiskNotice = signal(false);
  protected readonly hideTopRiskNotice = signal(false);

  constructor() {
    // The record changes with every visitor; the notice opens once.
    const isHere = computed(() => !!this.tip());
    effect(() => {
      if (isHere()) untracked(() => this.open());
    });
  }

  private open(): void {
    const tip = this.tip();
    if (!tip) return;
    this.showTopRiskNotice.set(Number(tip.auto_show) === 1);
    if (Number(tip.is_close) !== 1 || Number(tip.auto_disappear) !== 1) return;
    this.room.after(parseInt(tip.disappear_time, 10) * 1000, () => this.hideTopRiskNotice.set(true));
  }
}
