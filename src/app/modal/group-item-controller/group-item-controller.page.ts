/*
 * Shows two switches for one circle and hands each change to CircleSwitches. The inputs give the
 * starting state as text, and linked signals turn it into booleans that a tap may change locally.
 * Each handler flips its signal first and then passes on the new state, without waiting for a
 * result.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceRowComponent } from '../../components/common/choice-row/choice-row.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CircleSwitches } from '../../service/groups/circle-switches';

/** Pins a circle in the reader's own list, and turns its notices on and off. */
@Component({
  selector: 'app-group-item-controller',
  imports: [ChoiceRowComponent, PageBarComponent, TranslatePipe],
  template: `
    <app-page-bar isDialog [title]="'community.title.moreSetting' | translate" />
    <button choice="switch" [on]="topChecked()" (click)="topChange()">
      {{ 'community.group-setting.label.top_circle' | translate }}
    </button>
    <button choice="switch" [on]="acceptNoticeChecked()" (click)="acceptNoticeChange()">
      {{ 'community.group-setting.label.enable_notification' | translate }}
    </button>
  `,
  styles: `
    :host {
      padding-bottom: calc(8px + var(--ion-safe-area-bottom, 0px));
      background: var(--vt-card);
    }
    .cell {
      --from: var(--vt-edge);
      padding-inline: var(--vt-edge);
    }
  `,
})
export class GroupItemControllerPage {
  private readonly switches = inject(CircleSwitches);

  readonly id = input.required<string>();
  /** "1" is pinned. */
  readonly top = input('');
  readonly accept_notice = input('');
  /** Which of the reader's lists it is: "1" those that he created, "2" those that he joined. */
  readonly type = input('');

  /**
   * Only the exact text "1" counts as on, so the default empty text shows an unpinned circle. A
   * new value of the input replaces what was tapped here.
   */
  protected readonly topChecked = linkedSignal(() => this.top() === '1');
  protected readonly acceptNoticeChecked = linkedSignal(() => this.accept_notice() === '1');

  protected topChange(): void {
    this.topChecked.update((isPinned) => !isPinned);
    // Must follow the update, since it reads the signal again: with top "1" the first tap makes it
    // false and calls pin with false. Swapping the two lines would pass on the old state.
    this.switches.pin(this.id(), this.topChecked(), this.type());
  }

  protected acceptNoticeChange(): void {
    // Flipped at once, so the switch moves with the tap; the call below then reads the new state.
    this.acceptNoticeChecked.update((isOn) => !isOn);
    this.switches.acceptNotice(this.id(), this.acceptNoticeChecked());
  }
}
