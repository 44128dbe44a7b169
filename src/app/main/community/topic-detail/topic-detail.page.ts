import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import type { Topic } from '../../../../../contract/community/topic';
import { ListTailComponent } from '../../../components/common/list-tail/list-tail.component';
import { needsFolding } from '../../../components/community/community-item/words';
import { PostListComponent } from '../../../components/community/post-list.component';
import { CoverPageComponent } from '../../../components/cover-page/cover-page.component';
import { TabListsDirective } from '../../../components/cover-page/tab-lists.directive';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { postList } from '../../../service/posts/post-list';
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { decodeText } from '../../../utils/plain-text';
import { stored } from '../../../utils/stored';
import { TopicInfoComponent } from './topic-info/topic-info.component';

/** What the page is made of, on either of its addresses. */
export const topicDetailParts = [
  CountedPipe,
  CoverPageComponent,
  ListTailComponent,
  MzqheadPipe,
  PostListComponent,
  TabListsDirective,
  TopicInfoComponent,
  TranslatePipe,
] as const;

/** One topic: what it is about, its vote, its news, and the posts that people have written in it. */
@Component({
  selector: 'app-topic-detail',
  imports: [topicDetailParts],
  templateUrl: './topic-detail.page.html',
  styleUrl: './topic-detail.page.css',
})
export class TopicDetailPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  /** The topic's name as it was asked for. */
  protected readonly name = decodeText(String(inject(ActivatedRoute).snapshot.queryParams['name'] ?? ''));
  protected readonly userinfo = stored('userinfo');
  protected readonly topicData = signal<Topic | undefined>(undefined);
  protected readonly state = signal<'loading' | 'shown' | 'empty' | 'failed'>('loading');

  protected readonly isLong = computed(() => needsFolding(this.topicData()?.content ?? ''));
  protected readonly isShowMore = signal(false);

  protected readonly lists = ['new', 'hot'].map((sort) => postList(() => ({ sort, topic_title: this.name })));
  protected readonly pinnedAbove: number = 0.99;

  constructor() {
    this.loadTopic();
    whenUserChanges(() => this.loadTopic());
    whenOnline(() => this.state() === 'failed' && this.loadTopic());
  }

  protected loadTopic(): void {
    const query = { order_by: 'new', title: this.name, keyword: '', page: 1, pageSize: 30 };
    this.http.post('?route=community/topic/get', query).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0') this.topicData.set(data?.[0]);
        this.state.set(errcode !== '0' ? 'failed' : data?.length ? 'shown' : 'empty');
      },
      error: () => this.state.set('failed'),
    });
  }

  protected createArticle(): void {
    const topic = encodeURIComponent(`#${this.name.replaceAll('#', '')}#`);
    this.common.gotoDetail('community/submit-weitie-v2', { topic }, { needlogin: true, fullscreen: true });
  }
}
