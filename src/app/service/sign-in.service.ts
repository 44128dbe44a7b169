import { computed, inject, Injectable, signal } from '@angular/core';
import { defer, finalize, share } from 'rxjs';
import type { SignInTask } from '../../../contract/members/sign_in';
import { today } from '../utils/dates';
import type { SignInInfo } from '../utils/records';
import { storage } from '../utils/storage';
import { noteDeed, upToDate } from '../utils/up-to-date';
import { CommonService } from './common.service';
import { EventService } from './event.service';
import { HttpService, ofThisSession } from './http.service';

const nothingSigned: SignInInfo = { totalsigned: 0, isSignedToday: false, signintasks: [] };

const infoOf = (signintasks: SignInInfo['signintasks']): SignInInfo => ({
  signintasks,
  totalsigned: signintasks.filter((task) => task.sign_in === '1').length,
  isSignedToday: signintasks.some((task) => task.date === today() && task.sign_in === '1'),
});

const signedToday = (task: SignInTask): SignInTask => (task.date === today() ? { ...task, sign_in: '1' } : task);

/** The user's daily sign-in of the current week. */
@Injectable({ providedIn: 'root' })
export class SignInService {
  private readonly http = inject(HttpService);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly info = signal(nothingSigned);
  private isSigning = false;
  /** Several ask for it at the same moment, such as after a login. */
  private readonly week = defer(() =>
    this.http.post('?route=members/sign_in/get_time_limit', { time_type: 'this_week' }).pipe(upToDate()),
  ).pipe(share());

  readonly totalsigned = computed(() => this.info().totalsigned);
  readonly isSignedToday = computed(() => this.info().isSignedToday);
  readonly signintasks = computed(() => this.info().signintasks);

  /** `loaded` runs once this week is there. */
  loadSignData(loaded?: () => void): void {
    this.week.pipe(ofThisSession()).subscribe({
      next: ({ errcode, data }) => {
        if (errcode !== '0' || !data) return void this.takeStored();
        this.keep(infoOf(data), 'initSignIn');
        loaded?.();
      },
      error: () => this.takeStored(),
    });
  }

  /** Takes up what the phone remembers of this week. A client that runs on into the next one asks for it. */
  initSignInData(): void {
    if (!this.takeStored() && this.http.getToken()) this.loadSignData();
  }

  /** `signed` runs once it has worked. */
  doSignToday(signed?: () => void): void {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return;
    }
    if (this.isSigning) return;
    this.isSigning = true;
    this.http
      .post('?route=members/sign_in/do_sign_in', {})
      .pipe(
        ofThisSession(),
        finalize(() => (this.isSigning = false)),
      )
      .subscribe({
        next: ({ errcode }) => {
          // Refused or lost: the phone may know less of this day than the server.
          if (errcode !== '0') return this.loadSignData();
          noteDeed();
          this.keep(infoOf(this.signintasks().map(signedToday)), 'signIn');
          signed?.();
        },
        error: () => this.loadSignData(),
      });
  }

  /** After a sign-in that another page made. */
  take(info: SignInInfo): void {
    this.info.set({ ...info, isSignedToday: true });
  }

  forget(): void {
    this.info.set(nothingSigned);
    storage.remove('signintasks', 'totalsigned', 'sign_in_info');
  }

  /** False when the phone remembers nothing, or another week. After a login has expired it is no guest's week. */
  private takeStored(): boolean {
    const stored = (this.http.getToken() && storage.read('sign_in_info')?.signintasks) || [];
    const isThisWeek = stored.some(({ date }) => date === today());
    if (isThisWeek) this.keep(infoOf(stored), 'initSignIn');
    else this.info.set(nothingSigned);
    return isThisWeek;
  }

  private keep(info: SignInInfo, channel: 'signIn' | 'initSignIn'): void {
    this.info.set(info);
    storage.write('sign_in_info', info);
    const event = { code: '0', msg: 'success', data: info } as const;
    if (channel === 'signIn') this.events.setSignIn(event);
    else this.events.setInitSignIn(event);
  }
}
