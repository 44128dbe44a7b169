import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ArticleFootComponent } from './article-foot.component';
import { ArticleHeadComponent } from './article-head.component';
import { ArticlePaperComponent } from './article-paper.component';
import { longArticleKinds } from './kinds';
import { LongArticlePage } from './long-article-page';
import { provideLongArticle } from './provide-long-article';

/** Where people write long articles. */
@Component({
  selector: 'app-submit-haowen',
  imports: [ArticleFootComponent, ArticleHeadComponent, ArticlePaperComponent, IonContent, IonFooter],
  providers: [provideLongArticle(longArticleKinds.market)],
  template: `
    <app-article-head />
    <ion-content class="card" [scrollY]="false">
      <app-article-paper [height]="heights.editorHeight()" (focused)="heights.onFocus()" (left)="heights.onBlur()" />
    </ion-content>
    <ion-footer [inert]="isBusy()" [style.--keyboard.px]="keyboard.covered()"><app-article-foot /></ion-footer>
  `,
})
export class SubmitHaowenPage extends LongArticlePage {}
