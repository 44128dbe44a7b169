import { inject, Injectable } from '@angular/core';
import type { QaAnswer } from '../../../../contract/qa/answer';
import { CommonService } from '../../service/common.service';
import { CommunityService } from '../../service/community.service';
import { EventService } from '../../service/event.service';
import { countReactions } from '../../service/posts/reactions';
import { changed, type Shared, SharedRecords } from '../../service/shared-records';
import { listening } from '../../utils/listening';
import type { PagedList } from '../../utils/paged-list';

/** An answer as all who show it share it. */
export interface ShownAnswer extends QaAnswer, Shared {
  isLiked: boolean;
}

/** The one record of each answer: what somebody likes or writes on its page counts in the lists, too. */
@Injectable({ providedIn: 'root' })
export class Answers {
  private readonly common = inject(CommonService);
  private readonly community = inject(CommunityService);
  private readonly records = new SharedRecords<ShownAnswer>(({ id }) => id);
  /** Nothing else may hold it on the way to its page. */
  private opened?: ShownAnswer;

  constructor() {
    countReactions('qa_answer', {
      find: (id) => this.find(id),
      liked: (answer, step) => {
        const like_count = Math.max(0, (Number(answer.like_count) || 0) + step);
        changed(Object.assign(answer, { like_count }));
      },
      commented: (answer) => changed(Object.assign(answer, { reply_count: answer.reply_count + 1 })),
    });
  }

  readonly takeOne = (answer: QaAnswer): ShownAnswer =>
    this.records.take({ ...answer, isLiked: this.community.isLike('qa_answer', answer.id) });
  readonly take = (answers: QaAnswer[]): ShownAnswer[] => answers.map(this.takeOne);

  find(id: string): ShownAnswer | undefined {
    return this.opened?.id === id ? this.opened : this.records.find(id);
  }

  open(answer: ShownAnswer): void {
    this.opened = answer;
    this.common.gotoDetail(`qa/answer-detail/${answer.id}`);
  }
}

/** Loads a list anew when the reader has answered or deleted something, for as long as its page lives. */
export function renewAfterAnswers<Row extends { id: string }>(list: PagedList<Row>): void {
  const [listen, events] = [listening(), inject(EventService)];
  listen(events.nextQaEvent(), ({ code, type }) => {
    if (code === '0' && type === 'answer-edit') list.start();
  });
  listen(events.getDeleteAnswer(), ({ code, id }) => {
    if (code === '0') list.remove((answer) => answer.id === id);
  });
}
