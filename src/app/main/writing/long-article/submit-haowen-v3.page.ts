import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ArticleFootComponent } from './article-foot.component';
import { ArticleHeadComponent } from './article-head.component';
import { ArticlePaperComponent } from './article-paper.component';
import { longArticleKinds } from './kinds';
import { LongArticlePage } from './long-article-page';
import { provideLongArticle } from './provide-long-article';

/** The editor of long articles for phones whose keyboard covers the page: its bar is lifted above it. */
@Component({
  selector: 'app-submit-haowen-v3',
  imports: [ArticleFootComponent, ArticleHeadComponent, ArticlePaperComponent, IonContent],
  providers: [provideLongArticle(longArticleKinds.belowKeyboards)],
  template: `
    <app-article-head />
    <ion-content class="card" [scrollY]="false">
      <div class="all">
        <app-article-paper [height]="heights.editorHeight()" (focused)="heights.onFocus()" (left)="heights.onBlur()" />
        <app-article-foot [inert]="isBusy()" [style.--keyboard.px]="heights.commonBarHeight()" />
      </div>
    </ion-content>
  `,
  styles: `
    .all {
      display: flex;
      flex-direction: column;
      height: 100%;
    }
    app-article-paper {
      flex: 1;
      min-height: 0;
    }
  `,
})
export class SubmitHaowenV3Page extends LongArticlePage {}
