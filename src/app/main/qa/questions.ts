import { inject, Injectable } from '@angular/core';
import type { QaQuestion } from '../../../../contract/qa/question';
import { CommonService, type GotoDetailConfig, type QueryParams } from '../../service/common.service';
import { Subject } from 'rxjs';
import { EventService } from '../../service/event.service';
import { type Shared, SharedRecords } from '../../service/shared-records';
import { listening } from '../../utils/listening';
import type { PagedList } from '../../utils/paged-list';
import { questionPage } from './qa-pages';

/** A question as all who show it share it. */
export interface ShownQuestion extends QaQuestion, Shared {}

/** The one record of each question: its page begins with what its card shows. */
@Injectable({ providedIn: 'root' })
export class Questions {
  private readonly common = inject(CommonService);
  private readonly records = new SharedRecords<ShownQuestion>(({ id }) => id, ['user_info']);
  /** Nothing else may hold it on the way to its page. */
  private opened?: ShownQuestion;
  /** The reader has asked something: lists that are open take it in. */
  readonly asked = new Subject<void>();

  /** Some servers answer the one rating without its list. */
  readonly takeOne = (question: QaQuestion): ShownQuestion =>
    this.records.take({ ...question, answer_rate: [question.answer_rate].flat() });
  readonly take = (questions: QaQuestion[]): ShownQuestion[] => questions.map(this.takeOne);

  /** Also for lists that are just on their way: they don't know of it. */
  answered(id: string): void {
    this.records.set((question) => question.id === id, { is_answer: '1' });
  }

  find(id: string): ShownQuestion | undefined {
    return this.opened?.id === id ? this.opened : this.records.find(id);
  }

  open(
    { id, type }: Pick<QaQuestion, 'id' | 'type'>,
    query: QueryParams | null = null,
    config?: GotoDetailConfig,
  ): void {
    this.opened = this.find(id);
    this.common.gotoDetail(questionPage(id, type), query, config);
  }
}

/** Keeps a list true for as long as its page lives: questions that are cancelled anywhere go, one's own new ones come. */
export function followQuestions(list: PagedList<ShownQuestion>): void {
  const [listen, events] = [listening(), inject(EventService)];
  listen(inject(Questions).asked, () => list.addNewest());
  const remove = (gone?: string) => list.remove(({ id }) => id === gone);
  listen(events.getQaEvent(), ({ code, type, aid }) => code === '0' && type === 'question-del' && remove(aid));
  listen(events.getDeleteQuestion(), ({ code, id }) => code === '0' && remove(id));
}
