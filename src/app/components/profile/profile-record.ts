import { computed, inject, type Signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { PublicUserInfo } from '../../../../contract/members/userinfo';
import { HttpService } from '../../service/http.service';
import { taking, watch } from '../../service/shared-records';
import { UcenterService } from '../../service/ucenter.service';
import { SingleRecord } from '../../utils/single-record';
import { stored } from '../../utils/stored';
import { People } from '../people/people';
import { type OpenedUser, UserPages } from '../people/user-pages';

/** What is known of somebody so far. */
export type Profile = OpenedUser & Partial<PublicUserInfo>;

/**
 * The record that a home is about. It begins with what the phone knows: one's own record, or what the page knew on which
 * somebody was tapped. Follows and fans stay true by themselves.
 *   protected readonly profile = new ProfileRecord(this.uid);
 */
export class ProfileRecord {
  private readonly http = inject(HttpService);
  private readonly pages = inject(UserPages);
  private readonly people = inject(People);
  private readonly ucenterService = inject(UcenterService);
  private readonly own = stored('userinfo');
  private readonly found = new SingleRecord(() => {
    const request = this.ask?.() ?? this.http.post('?route=common/general/userinfo', { uid: this.uid() });
    return request.pipe(taking((person) => this.people.takeOne(person)));
  });
  private readonly shared = watch(computed(() => this.found.record() ?? this.people.find(this.uid())));

  readonly isOwn = computed(() => !!this.uid() && this.own()?.uid === this.uid());
  readonly user = computed<Profile>(
    () => {
      const record = this.isOwn() ? this.own() : this.shared();
      return record?.uid === this.uid() ? record : this.pages.known(this.uid());
    },
    { equal: () => false },
  );
  /** More than a name and a face is there. */
  readonly isComplete = computed(() => !!this.user().regdate);
  /** Counts only until the record is complete. */
  readonly state = computed(() => {
    const state = this.found.state();
    return state === 'shown' ? 'gone' : state;
  });
  readonly isGone = computed(() => !this.isComplete() && this.state() === 'gone');
  /** Why there is nobody. */
  readonly refusal = this.found.refusal;
  readonly isFault = this.found.isFault;

  /** `ask` finds somebody otherwise than by his uid. */
  constructor(
    private readonly uid: Signal<string>,
    private readonly ask?: () => Observable<ApiResponse<PublicUserInfo>>,
  ) {}

  load(): void {
    if (this.isOwn()) this.ucenterService.updateUserinfo();
    else if (this.uid() || this.ask) this.found.load();
  }
}
