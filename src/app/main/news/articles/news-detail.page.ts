import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { DoneComponent } from '../../../components/common/done/done.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { LikeAnimateComponent } from '../../../components/common/like-animate/like-animate.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommentsComponent } from '../../../components/community/comments/comments.component';
import { CommunityFooterInputComponent } from '../../../components/community/footer-input/community-footer-input.component';
import { ReadingComponent } from '../../../components/reading/reading.component';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { type News, NewsArticles } from '../../../service/news-articles';
import type { CommentSelection } from '../../../service/posts/comments';
import { CommentList } from '../../../service/posts/comments-list';
import { CommentWriting } from '../../../service/posts/comments-writing';
import { LikeTimer } from '../../../service/posts/like-timer';
import { readingSize } from '../../../service/reading-size';
import { watch } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { hasHostBar } from '../../../utils/host-views';

/** A news article with its comments. It begins with what its card has shown. */
@Component({
  selector: 'app-news-detail',
  imports: [
    CommentsComponent,
    CommunityFooterInputComponent,
    DateFormatPipe,
    DoneComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    LikeAnimateComponent,
    ListStateComponent,
    NgTemplateOutlet,
    NoDataComponent,
    PageBarComponent,
    ReadingComponent,
    TranslatePipe,
  ],
  templateUrl: './news-detail.page.html',
  styleUrl: './news-detail.page.css',
})
export class NewsDetailPage {
  private readonly articles = inject(NewsArticles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly done = viewChild.required(DoneComponent);
  private readonly footerInput = viewChild<CommunityFooterInputComponent>('footerInput');

  private readonly id = String(inject(ActivatedRoute).snapshot.params['id'] ?? '');
  private readonly record = signal<News | undefined>(this.articles.find(this.id));
  protected readonly item = watch(this.record);
  protected readonly state = signal<'loading' | 'failed' | 'empty'>('loading');
  protected readonly detailFontSize = readingSize();
  protected readonly isEntered = signal(false);
  protected readonly hasHostBar = hasHostBar();

  private readonly target = { comment_type: 'news_article', target_id: this.id };
  protected readonly comments = new CommentList(this.target, 'news_article_comment');
  protected readonly writing = new CommentWriting(this.target);
  private readonly likeTimer = new LikeTimer(2000);

  constructor() {
    this.loadData();
    whenUserChanges(() => this.loadData());
    whenOnline(() => this.state() === 'failed' && this.loadData());
  }

  ionViewDidEnter(): void {
    this.isEntered.set(true);
  }

  protected loadData(): void {
    this.state.set('loading');
    const all = { order_by: 'new', page: 1, pageSize: 1, keyword: '', column_id: '', cat: '', excellent: '' };
    const query = { ...all, article_id: this.id, specialtopic_id: '', word: '', origin: '' };
    this.http.post('?route=news/article/get', query).subscribe({
      next: ({ errcode, data }) => {
        if (errcode !== '0') this.state.set('failed');
        else this.show(data?.[0] && this.articles.take(data[0]));
      },
      error: () => this.state.set('failed'),
    });
  }

  protected doLike({ id, isLiked }: News): void {
    if (this.http.getToken()) this.likeTimer.tap('news_article', id, isLiked);
    else this.common.openLoginPage();
  }

  protected doShare(item: News): void {
    this.articles.share(item);
  }

  /** Quotes the article in a new post. */
  protected inAppShare(item: News): void {
    this.common.inAppShare(item, 'news_aritcle');
  }

  protected selectComment(selection: CommentSelection): void {
    this.writing.selectedComment.set(selection);
    this.footerInput()?.doFocus();
  }

  protected async doSend(text: string): Promise<void> {
    if (await this.writing.send(text)) this.done().show();
  }

  protected async openSharePopover(event: Event): Promise<void> {
    const { NewsPopoverComponent } = await import('../../../components/news/news-popover/news-popover.component');
    await this.common.openPopover(NewsPopoverComponent, event, { item: this.record() });
  }

  protected openPicture({ pictures, index }: { pictures: string[]; index: number }): void {
    const imgUrl = encodeURIComponent(JSON.stringify(pictures));
    const query = { aid: '', activeNo: index, imageLength: pictures.length, imgUrl, groupId: '' };
    this.common.gotoDetail('preview-detail', query, { needlogin: false, fullscreen: true });
  }

  private show(news: News | undefined): void {
    this.record.set(news);
    if (!news) this.state.set('empty');
    else if (news.canreply === '1' && this.comments.state() === 'waiting') this.comments.start();
  }
}
