import { Component, computed, effect, inject, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Topic } from '../../../../../../contract/community/topic';
import { VoteComponent } from '../../../../components/community/vote/vote.component';
import { DateFormatPipe } from '../../../../pipes/date-format.pipe';
import { CommonService } from '../../../../service/common.service';
import { HttpService } from '../../../../service/http.service';
import { noteDeed } from '../../../../utils/up-to-date';

/** The end of the vote in unix seconds, when it has one. */
type TopicVote = NonNullable<Topic['voteoption']> & { vote_endtime?: number };
type Activity = NonNullable<Topic['proposal']>[number];

/** What belongs to a topic beside its posts: a vote between two sides, the latest news and activities. */
@Component({
  selector: 'app-topic-info',
  imports: [DateFormatPipe, TranslatePipe, VoteComponent],
  templateUrl: './topic-info.component.html',
  styleUrl: './topic-info.component.css',
})
export class TopicInfoComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly topic = model.required<Topic>();
  protected readonly vote = computed<TopicVote | undefined>(() => {
    const { voteoption } = this.topic();
    return voteoption?.voteoption.length === 2 ? voteoption : undefined;
  });
  private readonly hasActivities = computed(() => !!this.topic().proposal?.length);
  private isVoting = false;

  constructor() {
    effect(() => {
      if (!this.hasActivities()) return;
      this.common.prepare('tabs/cms/activity-center/detail/:id');
      this.common.prepare('activity/trade-match-code/:code');
    });
  }

  protected handleVoteClick(option_id: string): void {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    if (this.isVoting) return;
    this.isVoting = true;
    const ended = () => (this.isVoting = false);
    this.http.post('?route=community/topic/vote', { topic_id: this.topic().id, option_id }).subscribe({
      // A refused one has voted before, and sees how.
      next: ({ data }) => {
        noteDeed();
        if (data) this.topic.update((topic) => ({ ...topic, voteoption: { ...topic.voteoption, ...data } }));
      },
      error: ended,
      complete: ended,
    });
  }

  /** While people trade in it, a contest is nearer than what is said of it. */
  protected gotoActivityDetails({ id, code }: Activity): void {
    const path = code ? `activity/trade-match-code/${code}` : `tabs/cms/activity-center/detail/${id}`;
    this.common.gotoDetail(path, null, { needlogin: false, fullscreen: true });
  }
}
