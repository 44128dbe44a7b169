import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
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
import { SingleRecord } from '../../../utils/single-record';
import { decodeText } from '../../../utils/plain-text';
import { stored } from '../../../utils/stored';
import { TopicInfoComponent } from './topic-info/topic-info.component';

const all = { order_by: 'new', keyword: '', page: 1, pageSize: 30 } as const;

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
  protected readonly found = new SingleRecord<Topic[]>(() =>
    this.http.post('?route=community/topic/get', { ...all, title: this.name }),
  );
  protected readonly topicData = linkedSignal(() => this.found.record()?.[0]);

  protected readonly isLong = computed(() => needsFolding(this.topicData()?.content ?? ''));
  protected readonly isShowMore = signal(false);

  protected readonly lists = ['new', 'hot'].map((sort) => postList(() => ({ sort, topic_title: this.name })));
  protected readonly pinnedAbove: number = 0.99;

  constructor() {
    this.found.load();
    whenUserChanges(() => this.found.load());
  }

  protected createArticle(): void {
    const topic = encodeURIComponent(`#${this.name.replaceAll('#', '')}#`);
    this.common.gotoDetail('community/submit-weitie-v2', { topic }, { needlogin: true, fullscreen: true });
  }
}
