import { inject, Injectable, signal, type WritableSignal } from '@angular/core';
import { type Observable, Subscription } from 'rxjs';
import type { RuleSetTask } from '../../../../../contract/achievement/rule_set';
import type { CommunityAdvert, UserExperience } from '../../../../../contract/common/general';
import type { GroupRoleTask } from '../../../../../contract/community/group_member';
import type { ApiResponse } from '../../../../../contract/define';
import { HttpService, ofThisSession } from '../../../service/http.service';

/**
 * What the task centre shows beside the week. It outlives the page, which people open daily: what they saw last stands
 * there at once, and each answer replaces its own block.
 */
@Injectable({ providedIn: 'root' })
export class TaskBlocks {
  private readonly http = inject(HttpService);

  readonly dailyTask = signal<RuleSetTask[] | undefined>(undefined);
  readonly achievementTask = signal<RuleSetTask[]>([]);
  readonly current_score = signal<number | undefined>(undefined);
  readonly empiricalValue = signal(0);
  readonly experience = signal<UserExperience | undefined>(undefined);
  readonly groupCreatorTask = signal<GroupRoleTask[]>([]);
  readonly groupManagerTask = signal<GroupRoleTask[]>([]);
  readonly advertising = signal<CommunityAdvert | undefined>(undefined);
  /** The daily tasks couldn't be had, and none are known. */
  readonly isFailed = signal(false);
  private uid = '';
  private answers = new Subscription();

  /** What a sign-in or any other deed may have changed: older answers don't know of it, and are dropped. */
  load(): void {
    this.answers.unsubscribe();
    this.answers = new Subscription();
    const uid = this.http.getUserinfo()?.uid ?? '';
    if (uid !== this.uid) this.forget();
    this.uid = uid;
    this.isFailed.set(false);
    const level = { page: 1, pageSize: 5, uid, prize_id: 1 };
    const answers = [
      this.http
        .post('?route=achievement/rule_set/daily_task', {})
        .pipe(ofThisSession())
        .subscribe({
          next: ({ errcode, data }) => (errcode === '0' && data ? this.dailyTask.set(data) : this.isFailed.set(true)),
          error: () => this.isFailed.set(true),
        }),
      this.take(this.http.post('?route=achievement/rule_set/achievement_task', {}), this.achievementTask),
      this.take(this.http.post('?route=common/general/get_my_experience', level), this.experience),
      this.with(this.http.post('?route=achievement/user_prize/my_score', {}), ({ current_score }) =>
        this.current_score.set(current_score),
      ),
      this.with(this.http.post('?route=achievement/user_prize/get', { prize_id: 1 }), ([total]) =>
        this.empiricalValue.set(total?.current_total ?? 0),
      ),
    ];
    answers.forEach((answer) => this.answers.add(answer));
  }

  /** What changes more rarely. */
  loadRest(): void {
    this.take(this.http.post('?route=community/group_member/group_owner_task', {}), this.groupCreatorTask);
    this.take(this.http.post('?route=community/group_member/group_admin_task', {}), this.groupManagerTask);
    this.take(this.http.post('?route=cms/recommendation/one', { type: 15 }), this.advertising);
  }

  private forget(): void {
    this.dailyTask.set(undefined);
    this.achievementTask.set([]);
    this.current_score.set(undefined);
    this.empiricalValue.set(0);
    this.experience.set(undefined);
    this.groupCreatorTask.set([]);
    this.groupManagerTask.set([]);
  }

  private take<Data>(request: Observable<ApiResponse<Data>>, place: WritableSignal<Data | undefined>): Subscription;
  private take<Data>(request: Observable<ApiResponse<Data>>, place: WritableSignal<Data>): Subscription;
  private take<Data>(request: Observable<ApiResponse<Data>>, place: WritableSignal<Data>): Subscription {
    return this.with(request, (data) => place.set(data));
  }

  /** A failed block keeps what it had. */
  private with<Data>(request: Observable<ApiResponse<Data>>, use: (data: Data) => void): Subscription {
    return request.pipe(ofThisSession()).subscribe(({ errcode, data }) => errcode === '0' && data && use(data));
  }
}
