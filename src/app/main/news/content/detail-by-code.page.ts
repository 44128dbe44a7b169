import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CmsArticleComponent } from '../../../components/content/cms-article.component';

/** Where every link to rules, agreements and help leads. */
@Component({
  selector: 'app-detail-by-code',
  imports: [CmsArticleComponent, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar [title]="'cms.title.details' | translate" /></ion-header>
    <ion-content class="card"><app-cms-article [code]="code" /></ion-content>
  `,
})
export class DetailByCodePage {
  protected readonly code = String(inject(ActivatedRoute).snapshot.params['code'] ?? '');
}
