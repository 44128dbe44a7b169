import { Component, inject } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ArticleKeeper } from './article-keeper';

/** The bar of the editors of long articles. A host application shows it, too: it has the way on. */
@Component({
  selector: 'app-article-head',
  imports: [IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined">
      <app-page-bar
        inHost
        [title]="'community.title.submit-haowen' | translate"
        hasOwnBack
        [backText]="'common.button.cancel' | translate"
        (goBack)="keeper.gotoBack()"
      >
        <button
          type="button"
          class="btn mini"
          [disabled]="keeper.submitType() || keeper.draft.state() !== 'ready'"
          (click)="keeper.saveComminuty()"
        >
          @if (keeper.submitType()) {
            <i class="spin"></i>
          }
          {{ 'common.button.nextStep' | translate }}
        </button>
      </app-page-bar>
    </ion-header>
  `,
})
export class ArticleHeadComponent {
  protected readonly keeper = inject(ArticleKeeper);
}
