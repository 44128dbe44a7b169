import { computed, inject, type Signal, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { PublicUserInfo } from '../../../../contract/members/userinfo';
import { HttpService } from '../../service/http.service';
import { watch } from '../../service/shared-records';
import { UcenterService } from '../../service/ucenter.service';
import { whenOnline } from '../../utils/coming-back';
import { stored } from '../../utils/stored';
import { upToDate } from '../../utils/up-to-date';
import { People, type ShownPerson } from '../people/people';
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
  private readonly fetched = signal<ShownPerson | undefined>(undefined);
  private readonly shared = watch(this.fetched);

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
  readonly state = signal<'loading' | 'failed' | 'gone'>('loading');
  readonly isGone = computed(() => !this.isComplete() && this.state() === 'gone');
  /** Why there is nobody. */
  readonly refusal = signal('');

  /** `ask` finds somebody otherwise than by his uid. */
  constructor(
    private readonly uid: Signal<string>,
    private readonly ask?: () => Observable<ApiResponse<PublicUserInfo>>,
  ) {
    whenOnline(() => {
      if (this.state() !== 'loading') this.load();
    });
  }

  load(): void {
    const uid = this.uid();
    if (!uid && !this.ask) return;
    if (this.isOwn()) {
      this.ucenterService.updateUserinfo();
      return;
    }
    this.fetched.update((record) => record ?? this.people.find(uid));
    this.state.set('loading');
    const request = this.ask?.() ?? this.http.post('?route=common/general/userinfo', { uid });
    request.pipe(upToDate()).subscribe({
      next: ({ errcode, msg, data }) => {
        if (errcode === '0' && data) this.fetched.set(this.people.takeOne(data));
        else this.refusal.set(msg);
        if (errcode !== '0') this.state.set('gone');
      },
      error: () => this.state.set('failed'),
    });
  }
}
