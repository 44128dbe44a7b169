import { afterNextRender, Component, computed, ElementRef, inject, Injector, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Topic } from '../../../../../contract/community/topic';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { ListTailComponent } from '../../../components/common/list-tail/list-tail.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { needsFolding } from '../../../components/community/community-item/words';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { MzqheadPipe } from '../../../pipes/mzqhead.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { postList } from '../../../service/posts/post-list';
import type { Gesture } from '../../../utils/paged-list';
import { decodeText } from '../../../utils/plain-text';
import { setBackground } from '../topic/set-background';
import { whenUserChanges } from '../../../service/user-changes';
import { TopicInfoComponent } from './topic-info/topic-info.component';

/** Where the header begins to hide the cover, and where it has done so: a short way, for words on half a ground are hard to read. */
const fades = { from: 80, to: 112 };

/** What the page is made of, on either of its addresses. */
export const topicDetailParts = [
  EvenTabsComponent,
  IonContent,
  IonHeader,
  ListTailComponent,
  LongListComponent,
  MzqheadPipe,
  PageBarComponent,
  PullComponent,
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
  private readonly injector = inject(Injector);
  private readonly content = viewChild.required(IonContent);
  private readonly tabs = viewChild.required<unknown, ElementRef<HTMLElement>>('tabs', { read: ElementRef });

  /** The topic's name as it was asked for. */
  protected readonly name = decodeText(String(inject(ActivatedRoute).snapshot.queryParams['name'] ?? ''));
  protected readonly userinfo = signal(this.http.getUserinfo());
  protected readonly topicData = signal<Topic | undefined>(undefined);
  protected readonly state = signal<'loading' | 'shown' | 'empty' | 'failed'>('loading');
  protected readonly setBackground = setBackground;

  protected readonly isLong = computed(() => needsFolding(this.topicData()?.content ?? ''));
  protected readonly isShowMore = signal(false);

  protected readonly list = postList(() => ({ sort: 'new', topic_title: this.name }));
  protected readonly hotList = postList(() => ({ sort: 'hot', topic_title: this.name }));
  protected readonly selectedType = signal<'new' | 'hot'>('new');
  /** How much of each list has gone under the pinned tabs. */
  private readonly depths = { new: 0, hot: 0 };

  protected readonly opacity = signal(0);
  protected readonly pinnedAbove: number = 0.99;
  protected readonly isFixHead = computed(() => this.opacity() > this.pinnedAbove);

  constructor() {
    this.loadTopic();
    this.list.start();
    whenUserChanges(() => {
      this.userinfo.set(this.http.getUserinfo());
      this.loadTopic();
    });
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

  protected doRefresh(gesture: Gesture): void {
    this.loadTopic();
    (this.selectedType() === 'new' ? this.list : this.hotList).refresh(gesture);
  }

  protected logScrolling(event: Event): void {
    const { scrollTop } = (event as CustomEvent<{ scrollTop: number }>).detail;
    this.opacity.set(Math.min(1, Math.max(0, (scrollTop - fades.from) / (fades.to - fades.from))));
  }

  /** While the tabs are pinned, each list goes on from where it was left. */
  protected async selectTopicType(type: 'new' | 'hot'): Promise<void> {
    if (type === this.selectedType()) return;
    const scroller = await this.content().getScrollElement();
    const tabs = this.tabs().nativeElement;
    const depth = tabs.getBoundingClientRect().bottom - (tabs.nextElementSibling?.getBoundingClientRect().top ?? 0);
    const place = scroller.scrollTop - depth + this.depths[type];
    this.depths[this.selectedType()] = depth;
    this.selectedType.set(type);
    if (type === 'hot' && this.hotList.state() === 'waiting') this.hotList.start();
    if (depth > 0) afterNextRender(() => (scroller.scrollTop = place), { injector: this.injector });
  }

  protected createArticle(): void {
    const topic = encodeURIComponent(`#${this.name.replaceAll('#', '')}#`);
    this.common.gotoDetail('community/submit-weitie-v2', { topic }, { needlogin: true, fullscreen: true });
  }
}
