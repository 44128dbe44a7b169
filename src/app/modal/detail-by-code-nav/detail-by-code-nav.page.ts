import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { CmsArticleComponent } from '../../components/content/cms-article.component';

/** A text of the house, by its code, as a step of a dialog. */
@Component({
  selector: 'app-detail-by-code-nav',
  imports: [CmsArticleComponent, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'cms.title.details' | translate" /></ion-header>
    <ion-content class="card"><app-cms-article [code]="code()" /></ion-content>
  `,
})
export class DetailByCodeNavPage {
  readonly code = input('');
}
