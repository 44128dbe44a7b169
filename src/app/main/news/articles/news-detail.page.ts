import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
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
import { taking, watch } from '../../../service/shared-records';
import { whenUserChanges } from '../../../service/user-changes';
import { hasHostBar } from '../../../utils/host-views';
import { SingleRecord } from '../../../utils/single-record';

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
  /** One article, or none when it's gone. */
  protected readonly found = new SingleRecord<News[]>(() => {
    const all = { order_by: 'new', page: 1, pageSize: 1, keyword: '', column_id: '', cat: '', excellent: '' } as const;
    const query = { ...all, article_id: this.id, specialtopic_id: '', word: '', origin: '' };
    return this.http.post('?route=news/article/get', query).pipe(taking((rows) => rows.map(this.articles.take)));
  });
  private readonly known = this.articles.find(this.id);
  private readonly record = computed(() => {
    const rows = this.found.record();
    return rows ? rows[0] : this.known;
  });
  protected readonly item = watch(this.record);
  protected readonly detailFontSize = readingSize();
  protected readonly isEntered = signal(false);
  protected readonly hasHostBar = hasHostBar();

  private readonly target = { comment_type: 'news_article', target_id: this.id };
  protected readonly comments = new CommentList(this.target, 'news_article_comment');
  protected readonly writing = new CommentWriting(this.target);
  private readonly likeTimer = new LikeTimer(2000);

  constructor() {
    this.found.load();
    whenUserChanges(() => this.found.load());
    effect(() => {
      const isOpen = !!this.found.record() && this.item()?.canreply === '1';
      if (isOpen && this.comments.state() === 'waiting') untracked(() => this.comments.start());
    });
  }

  ionViewDidEnter(): void {
    this.isEntered.set(true);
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
}
