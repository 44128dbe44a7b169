import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import type { InstitutionSession } from '../../../contract/members/login';
import type { UserInfo } from '../../../contract/members/userinfo';
import type { DiagnosticRecord, UrlParams } from '../utils/records';
import { storage } from '../utils/storage';
import { CommonService } from './common.service';
import { EventService } from './event.service';
import { HttpService } from './http.service';
import { LanguageService } from './language.service';
import { hasHost } from './platform/host-bridge';
import { showTheme } from './theme';

type InstitutionParams = Pick<
  UrlParams,
  'region_code' | 'phone_number' | 'institution_app_id' | 'institution_user_id' | 'timestamp' | 'institution_sign'
>;

/** Within this time two requests for the record are one: a later one may be about a change that the first has missed. */
const sameMoment = 300;

/** The signed-in user's record, blocking others, and the login through a host application. */
@Injectable({ providedIn: 'root' })
export class UcenterService {
  private readonly http = inject(HttpService);
  private readonly events = inject(EventService);
  private readonly common = inject(CommonService);
  private readonly languages = inject(LanguageService);
  private asked?: { token: string; at: number; record: Promise<UserInfo> };

  banuser(uid: string, blocked?: () => void): void {
    this.http.post('?route=members/ban/do_ban', { uid }).subscribe((answer) => {
      this.onBan(answer, 'ban', uid);
      if (answer.errcode === '0') blocked?.();
    });
  }

  cancelBanuser(uid: string): void {
    this.http.post('?route=members/ban/del_ban', { uid }).subscribe((answer) => this.onBan(answer, 'del_ban', uid));
  }

  /** The institution login: stores the session, or fails with the answer. */
  async authoriza(params: InstitutionParams): Promise<InstitutionSession> {
    const answer = await firstValueFrom(this.http.post('?route=members/login/login_institution', params)).catch(
      (error: unknown) => {
        storage.write('develeper_httpError', diagnosis('http error', { error }));
        throw error;
      },
    );
    storage.write('develeper_requestSuccess', diagnosis('request success', { res: withoutSecrets(answer) }));
    if (answer.errcode !== '0' || !answer.data) {
      storage.write('develeper_successError', diagnosis('success error', { res: withoutSecrets(answer) }));
      throw answer;
    }
    storage.write('token', answer.data.token);
    storage.write('secret_key', answer.data.secret_key);
    return answer.data;
  }

  /** Fetches and stores the user's record and tells everybody that this user is signed in. */
  async getUserdata(): Promise<UserInfo> {
    const data = await this.fetchUserdata();
    this.events.setAuthorize({ code: '0', msg: 'success', type: 'login', data });
    return data;
  }

  /** Renews the stored record without telling anybody. */
  updateUserinfo(done?: () => void): void {
    this.fetchUserdata().then(done, () => undefined);
  }

  /**
   * The start of a page that a host application opened: the session follows the host's user. Anybody can write such an
   * address: where no host is, only a valid signature ends the session of who follows the link.
   */
  async authorization(params: Partial<UrlParams>, done?: () => void): Promise<void> {
    const isHosted = hasHost();
    if (isHosted) this.beginHosted(params);
    else if (!params.institution_sign) return done?.();
    try {
      const { token, secret_key } = await this.authoriza(institutionParams(params));
      if (!isHosted) {
        // Who was signed in here leaves, with what is his.
        storage.forget('user');
        storage.write('token', token);
        storage.write('secret_key', secret_key);
      }
      await this.getUserdata().catch(() => undefined);
    } catch {
      if (isHosted) this.events.setAuthorize({ code: '0', msg: 'success', type: 'logout' });
    }
    done?.();
  }

  private beginHosted(params: Partial<UrlParams>): void {
    const { institution_user_id = '' } = storage.read('URL_PARAMS');
    const isSameUser = institution_user_id === (params.institution_user_id ?? '');
    if (!isSameUser) storage.forget('user');
    this.languages.show(params.lang ?? '');
    showTheme(params.theme_mode === 'night' ? 'night' : 'day');
    storage.write('URL_PARAMS', completeUrlParams(params));
    storage.write('token', '');
    storage.write('secret_key', '');
    storage.write('userinfo', null);
  }

  /**
   * Renews the stored record, or fails with the answer. The user-centre tab and the client's root ask for it at the same
   * moment.
   */
  fetchUserdata(): Promise<UserInfo> {
    const token = storage.read('token');
    const isAsked = this.asked?.token === token && Date.now() - this.asked.at < sameMoment;
    if (!this.asked || !isAsked) this.asked = { token, at: Date.now(), record: this.requestUserdata(token) };
    return this.asked.record;
  }

  /** The answer counts only for the session that asked: a late one must not bring back a user who has left. */
  private async requestUserdata(token: string): Promise<UserInfo> {
    const device_token = storage.read('jpush_registration_id');
    const known = storage.read('userinfo');
    const answer = await firstValueFrom(this.http.post('?route=members/userinfo/get_userdata', { device_token }));
    if (answer.errcode !== '0' || !answer.data || storage.read('token') !== token) throw answer;
    // Nor may an older one undo what he has just changed of it.
    if (storage.read('userinfo') !== known) return this.requestUserdata(token);
    storage.write('userinfo', answer.data);
    return answer.data;
  }

  private onBan(answer: ApiResponse, method: 'ban' | 'del_ban', uid: string): void {
    if (answer.errcode === '0') this.events.setBanuser({ code: '0', msg: 'success', method, uid });
    else this.common.openErrToast(answer.msg);
  }
}

const completeUrlParams = (given: Partial<UrlParams>): UrlParams => ({
  lang: given.lang ?? '',
  institution_app_id: given.institution_app_id ?? '',
  region_code: given.region_code ?? '',
  phone_number: given.phone_number ?? '',
  institution_user_id: given.institution_user_id ?? '',
  timestamp: given.timestamp ?? '',
  institution_sign: given.institution_sign ?? '',
  theme: given.theme ?? '',
  theme_mode: given.theme_mode ?? '',
  community: given.community ?? '',
  mode: given.mode ?? '',
  device: given.device ?? '',
  phone_number_d: given.phone_number_d ?? '',
});

/** What an institution signs, and its signature. */
export const institutionParams = (given: Partial<UrlParams>): InstitutionParams => ({
  region_code: given.region_code ?? '',
  phone_number: given.phone_number ?? '',
  institution_app_id: given.institution_app_id ?? '',
  institution_user_id: given.institution_user_id ?? '',
  timestamp: given.timestamp ?? '',
  institution_sign: given.institution_sign ?? '',
});

const diagnosis = (desc: string, outcome: { res: unknown } | { error: unknown }): DiagnosticRecord => ({
  desc,
  date: Date.now(),
  ...outcome,
});

/** Diagnostics are shown on a page: the session's secrets stay out of them. */
function withoutSecrets(answer: ApiResponse): ApiResponse {
  if (!answer.data) return answer;
  return { ...answer, data: { ...answer.data, token: '***', secret_key: '***' } };
}
