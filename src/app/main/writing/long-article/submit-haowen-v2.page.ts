import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ArticleFootComponent } from './article-foot.component';
import { ArticleHeadComponent } from './article-head.component';
import { ArticlePaperComponent } from './article-paper.component';
import { longArticleKinds } from './kinds';
import { LongArticlePage } from './long-article-page';
import { provideLongArticle } from './provide-long-article';

/** The plain editor of long articles, without pictures of the market. */
@Component({
  selector: 'app-submit-haowen-v2',
  imports: [ArticleFootComponent, ArticleHeadComponent, ArticlePaperComponent, IonContent, IonFooter],
  providers: [provideLongArticle(longArticleKinds.plain)],
  template: `
    <app-article-head />
    <ion-content class="card" [scrollY]="false"><app-article-paper /></ion-content>
    <ion-footer [inert]="isBusy()" [style.--keyboard.px]="keyboard.covered()"><app-article-foot /></ion-footer>
  `,
})
export class SubmitHaowenV2Page extends LongArticlePage {}
