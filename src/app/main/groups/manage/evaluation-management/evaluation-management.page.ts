import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, map, of, Subject, switchMap } from 'rxjs';
import type { GroupRate } from '../../../../../../contract/community/group_rate';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { followPeople } from '../../../../components/people/people';
import { RatingCardComponent } from '../../../../components/people/rating-card.component';
import { FollowButtonComponent } from '../../../../components/people/follow-button.component';
import { FaceChangePipe } from '../../../../pipes/face-change.pipe';
import { SafeHtmlPipe } from '../../../../pipes/safe-html.pipe';
import { CommonService } from '../../../../service/common.service';
import { followUser } from '../../../../service/follow-user';
import { HttpService } from '../../../../service/http.service';
import { EventService } from '../../../../service/event.service';
import { listening } from '../../../../utils/listening';
import { PagedList } from '../../../../utils/paged-list';

const starAnalyst = '4';

/** What members think of a circle, for its owner, who answers each of them once. */
@Component({
  selector: 'app-evaluation-management',
  imports: [
    FaceChangePipe,
    FollowButtonComponent,
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    RatingCardComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './evaluation-management.page.html',
  styles: `
    .answer {
      gap: 8px;
      height: auto;
      margin: 8px 0 0;
    }
    .tag {
      top: 0;
    }
  `,
})
export class EvaluationManagementPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly group_id = String(inject(ActivatedRoute).snapshot.params['id']);

  protected readonly starAnalyst = starAnalyst;
  /** The newest ones. Their answers are shown when somebody asks for them. */
  protected readonly data = new PagedList<GroupRate & { attention_author: '0' | '1' }>({
    idOf: ({ id }) => id,
    load: () =>
      this.http.post('?route=community/group_rate/search', { page: 1, pageSize: 10, group_id: this.group_id }).pipe(
        map((answer) => ({
          ...answer,
          data: answer.data?.list.map((rate) => ({ ...rate, comment_reply: null })) ?? null,
        })),
      ),
  });
  /** The open reply, escaped. */
  protected readonly replyDetail = signal<{ aid: string; content: string } | undefined>(undefined);
  /** Whose reply is asked for; "" closes the open one. */
  private readonly views = new Subject<string>();

  constructor() {
    this.data.start();
    followUser(this.data, () => true);
    followPeople(this.data);
    this.views
      .pipe(
        switchMap((id) => (id ? this.replyTo(id) : of(undefined))),
        takeUntilDestroyed(),
      )
      .subscribe((reply) => this.replyDetail.set(reply));
    listening()(inject(EventService).getAttention(), ({ code }) => {
      if (code === '0' && this.data.state() === 'shown') this.data.start();
    });
  }

  protected viewReply(id: string): void {
    this.views.next(this.replyDetail()?.aid === id ? '' : id);
  }

  protected async reply(id: string): Promise<void> {
    const { EvaluationReplyPage } = await import('../../../../modal/evaluation-reply/evaluation-reply.page');
    await this.common.openModal(
      { component: EvaluationReplyPage, componentProps: { data: id }, cssClass: 'modal-comments no-safe-area-top' },
      () => this.data.start(),
    );
  }

  private replyTo(target_id: string) {
    const query = { comment_type: 'community_group_rate', target_id, floorid: '0', page: 1, pageSize: 10 };
    return this.http.post('?route=common/general/get_comment', query).pipe(
      map(({ data }) => data?.[0]),
      catchError(() => EMPTY),
    );
  }
}
