import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../service/common.service';

/** A text that is too long for its place: `openModal({ component: TextModalPage, componentProps: { text } })`. */
@Component({
  selector: 'app-text-modal',
  imports: [IconDirective, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined">
      <app-page-bar isRoot [title]="'education.title.details' | translate">
        <button type="button" class="tap" [attr.aria-label]="'common.button.close' | translate" (click)="close()">
          <svg icon="close"></svg>
        </button>
      </app-page-bar>
    </ion-header>
    <ion-content class="card"
      ><p tabindex="0">{{ text() }}</p></ion-content
    >
  `,
  styles: `
    p {
      padding: 16px var(--vt-edge) 32px;
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
})
export class TextModalPage {
  private readonly common = inject(CommonService);
  readonly text = input('');

  protected close(): void {
    void this.common.closeModal();
  }
}
