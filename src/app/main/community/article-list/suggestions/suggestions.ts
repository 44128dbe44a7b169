import { computed, DestroyRef, inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../../contract/define';
import type { RecommendedUser } from '../../../../../../contract/members/members';
import type { QaRecommendedAnswerer } from '../../../../../../contract/qa/question';
import { People, type ShownPerson } from '../../../../components/people/people';
import { CommonService } from '../../../../service/common.service';
import { type Circle, Circles } from '../../../../service/groups/circles';
import { HttpService, ofThisSession } from '../../../../service/http.service';
import { taking } from '../../../../service/shared-records';

const mostPeople = 5;
const changeLock = 1000;

/** Groups and people that somebody who follows nobody may like. They last as long as their page. */
@Injectable()
export class Suggestions {
  private readonly circles = inject(Circles);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly people = inject(People);
  private readonly destroyRef = inject(DestroyRef);

  readonly attentionCircleList = signal<readonly Circle[]>([]);
  readonly attentionUserList = signal<readonly (RecommendedUser & ShownPerson)[]>([]);
  readonly attentionAnswerList = signal<readonly (QaRecommendedAnswerer & ShownPerson)[]>([]);

  private readonly requests = signal(0);
  readonly isAsking = computed(() => this.requests() > 0);
  readonly isWorthShowing = computed(() => !!this.attentionCircleList().length || !!this.attentionUserList().length);

  private readonly locked = new Set<object>();

  /** Asks for all of them, unless both groups and people are there. */
  fill(): void {
    if (this.attentionCircleList().length && this.attentionUserList().length) return;
    this.recommendGroup();
    this.recommendU();
    this.recommendAnswer();
  }

  clear(): void {
    for (const list of [this.attentionCircleList, this.attentionUserList, this.attentionAnswerList]) list.set([]);
  }

  changeAttentionCircleList(): void {
    this.change(this.attentionCircleList, () => this.recommendGroup(true));
  }

  changeAttentionUserList(): void {
    this.change(this.attentionUserList, () => this.recommendU(true));
  }

  changeAnswerList(): void {
    this.change(this.attentionAnswerList, () => this.recommendAnswer(true));
  }

  private recommendGroup(byUser = false): void {
    const answer = this.http.post('?route=community/group/recommend_group', byUser ? { click_to_update: 1 } : {});
    this.take(answer.pipe(taking(this.circles.take)), this.attentionCircleList);
  }

  private recommendU(byUser = false): void {
    const answer = this.http.post('?route=members/members/recommend_u', byUser ? { status: 1 } : {});
    this.take(answer.pipe(taking(this.people.take<RecommendedUser>)), this.attentionUserList, mostPeople);
  }

  private recommendAnswer(byUser = false): void {
    const answer = this.http.post('?route=qa/question/recommend_answer_c', byUser ? { status: 1 } : {});
    this.take(answer.pipe(taking(this.people.take<QaRecommendedAnswerer>)), this.attentionAnswerList, mostPeople);
  }

  private take<Entry>(
    answer: Observable<ApiResponse<Entry[]>>,
    list: WritableSignal<readonly Entry[]>,
    most?: number,
  ): void {
    this.requests.update((count) => count + 1);
    const ended = finalize<ApiResponse<Entry[]>>(() => this.requests.update((count) => count - 1));
    answer.pipe(ofThisSession(), takeUntilDestroyed(this.destroyRef), ended).subscribe({
      next: ({ errcode, data }) => errcode === '0' && list.set((data ?? []).slice(0, most)),
      error: () => undefined,
    });
  }

  /** Each change button waits a second between two sets. */
  private change(list: object, request: () => void): void {
    if (this.locked.has(list)) {
      this.common.openWarningToast(this.common.getLangByPath('common.error.notRep'));
      return;
    }
    request();
    this.locked.add(list);
    setTimeout(() => this.locked.delete(list), changeLock);
  }
}
