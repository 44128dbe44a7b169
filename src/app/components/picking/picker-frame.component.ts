import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { PageBarComponent } from '../common/page-bar/page-bar.component';

/**
 * The frame of a dialog that picks: a cross that closes it without an answer, the title, and the button that confirms.
 * Its rows scroll; what stays in sight above them (an account, a search field) has the attribute `head`.
 *   <app-picker-frame [title]="'modal.label.topic' | translate" (confirmed)="confirm()">
 *     @for (topic of list.items(); track topic.id) {
 *       <app-picker-row [isChosen]="picking.has(topic)" (chosen)="picking.toggle(topic)">…</app-picker-row>
 *     } @empty { <app-list-state [list]="list" /> }
 *     <app-list-tail [list]="list" />
 *   </app-picker-frame>
 */
@Component({
  selector: 'app-picker-frame',
  imports: [IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined">
      <app-page-bar isDialog hasOwnBack [title]="title()" (goBack)="close()">
        @if (hasConfirm()) {
          <button type="button" class="btn text" [disabled]="isDisabled() || isWaiting()" (click)="confirmed.emit()">
            @if (isWaiting()) {
              <i class="spin"></i>
            }
            {{ label() || ('common.button.select' | translate) }}
          </button>
        }
      </app-page-bar>
      <ng-content select="[head]" />
    </ion-header>
    <ion-content class="card"><ng-content /></ion-content>
  `,
  styles: ':host { display: contents; }',
})
export class PickerFrameComponent {
  private readonly common = inject(CommonService);
  readonly title = input.required<string>();
  /** Of the button that confirms, where it isn't "select". */
  readonly label = input('');
  readonly hasConfirm = input(true, { transform: booleanAttribute });
  readonly isDisabled = input(false, { transform: booleanAttribute });
  /** What was confirmed is on its way. */
  readonly isWaiting = input(false, { transform: booleanAttribute });
  readonly confirmed = output<void>();

  protected close(): void {
    void this.common.closeModal();
  }
}
