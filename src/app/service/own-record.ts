import { inject } from '@angular/core';
import { defer, EMPTY, from, map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';
import type { UserInfo } from '../../../contract/members/userinfo';
import { SingleRecord } from '../utils/single-record';
import { storage } from '../utils/storage';
import { UcenterService } from './ucenter.service';
import { whenOwnerLeaves } from './user-changes';

/** A request for what only somebody with an account has: a guest sends none. */
export const ifSignedIn = <Answer>(request: () => Observable<Answer>): Observable<Answer> =>
  defer(() => (storage.read('token') ? request() : EMPTY));

/**
 * A record of the reader's own, asked for at once: a guest has none, and the next user finds his.
 *   protected readonly level = ownRecord(() => this.http.post('?route=…', null));
 */
export function ownRecord<Record>(request: () => Observable<ApiResponse<Record>>): SingleRecord<Record> {
  const record = new SingleRecord(() => ifSignedIn(request));
  record.isForOwner = true;
  record.load();
  whenOwnerLeaves(() => record.renew());
  return record;
}

/** The reader's user record as the server has it now. `stored('userinfo')` goes on showing what changes in it. */
export function ownProfile(): SingleRecord<UserInfo> {
  const ucenter = inject(UcenterService);
  return ownRecord(() => from(ucenter.fetchUserdata()).pipe(map((data) => ({ errcode: '0', msg: '', data }))));
}
