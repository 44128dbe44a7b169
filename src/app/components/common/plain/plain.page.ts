import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';

/** Stands for a page of an area that the client doesn't have yet: its title and a way back. */
@Component({
  selector: 'app-plain',
  imports: [IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined">
      <app-page-bar inHost [title]="title() | translate" [isTab]="isTab()" />
    </ion-header>
    <ion-content>
      <div class="nothing">
        <img src="assets/images/empty_icon.png" alt="" />
        <p>{{ 'plain.text.notYet' | translate }}</p>
        @if (!isTab()) {
          <button class="btn soft" (click)="leave()">{{ 'plain.button.back' | translate }}</button>
        }
      </div>
    </ion-content>
  `,
  styles: '.nothing { padding-top: 96px; }',
})
export class PlainPage {
  private readonly common = inject(CommonService);
  readonly title = input.required<string>();
  readonly isTab = input(false);

  protected leave(): void {
    this.common.gotoBack();
  }
}
