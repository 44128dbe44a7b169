import { inject, Injectable } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { storage } from '../../utils/storage';

/** A paid question has a page of its own. */
export const questionPage = (id: string, type: string): string =>
  `qa/${type === '1' ? 'question-details-my' : 'question-details'}/${id}`;

/** The ways between the pages of questions and answers. */
@Injectable({ providedIn: 'root' })
export class QaPages {
  private readonly common = inject(CommonService);

  /** Somebody as answerer; one's own centre for oneself. */
  gotoUser(uid: string): void {
    if (!uid) return;
    if (uid === storage.read('userinfo')?.uid) this.gotoMy();
    else this.common.gotoDetail(`qa/user-detail/${uid}`, null, { name: this.text('qa.label.answerDetails') });
  }

  gotoMy(): void {
    this.common.gotoDetail('qa/my', null, { needlogin: true, name: this.text('qa.title.myQa') });
  }

  gotoQuestion(id: string, type: string): void {
    this.common.gotoDetail(questionPage(id, type), null, { name: this.text('common.pageTitle.questionDetail') });
  }

  /** With somebody's id it becomes a paid question to him. */
  gotoAsk(uid?: string): void {
    const config = { needlogin: true, name: this.text('qa.title.ask'), fullscreen: true };
    this.common.gotoDetail('qa/ask', uid ? { uid } : null, config);
  }

  /** Where others pay to read an answer. */
  gotoSit(id: string, nickname: string): void {
    const name = nickname || this.text('qa.label.anonymousUser');
    this.common.gotoDetail(`qa/sit-question/${id}`, null, { name, fullscreen: false });
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
