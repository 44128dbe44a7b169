import { HttpClient, HttpEventType } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  filter,
  firstValueFrom,
  from,
  map,
  type MonoTypeOperatorFunction,
  type Observable,
  of,
  switchMap,
  tap,
} from 'rxjs';
import type { BodyOf, DataOf, ExtrasOf, Route } from '../../../contract';
import type { UploadData } from '../../../contract/common/upload';
import type { ApiResponse } from '../../../contract/define';
import type { UserInfo } from '../../../contract/members/userinfo';
import { API_BASE_URL, API_HOST_URL } from '../utils/constants';
import { takeEarly } from '../utils/early-requests';
import { requestHeaders } from '../utils/request-headers';
import { storage } from '../utils/storage';

/** "?route=module/controller/action", with further members where a route wants them. */
export type ApiAddress = `?route=${Route}` | `?route=${Route}&${string}`;
type RouteIn<Address> = Address extends `?route=${infer Path}&${string}`
  ? Path & Route
  : Address extends `?route=${infer Path}`
    ? Path & Route
    : never;
type AnswerOf<R extends Route> = ApiResponse<DataOf<R>, ExtrasOf<R>>;

/** The only way to the API. */
@Injectable({ providedIn: 'root' })
export class HttpService {
  private readonly http = inject(HttpClient);

  post<Address extends ApiAddress>(
    url: Address,
    body: BodyOf<RouteIn<Address>> | null,
  ): Observable<AnswerOf<RouteIn<Address>>> {
    type Answer = AnswerOf<RouteIn<Address>>;
    const send = () => this.http.post<Answer>(API_BASE_URL + url, body ?? {}, { headers: requestHeaders() });
    return defer(() => {
      const early = takeEarly(url, body ?? {}) as Promise<Answer | undefined> | undefined;
      return early ? from(early).pipe(switchMap((answer) => (answer?.errcode === '0' ? of(answer) : send()))) : send();
    });
  }

  getUserinfo(): Readonly<UserInfo> | null {
    return storage.read('userinfo');
  }

  /** Non-empty means signed in. */
  getToken(): string {
    return storage.read('token');
  }

  getHostUrl(): string {
    return API_HOST_URL;
  }

  /** `onProgress` is told how much has arrived, in percent. */
  fileupload(file: Blob, onProgress?: (share: number) => void): Promise<ApiResponse<UploadData['common/upload/file']>> {
    return this.upload('common/upload/file', formOf('file', file), onProgress);
  }

  /** `form` holds "face_image" and "back_image", the two sides of the card. */
  fileuploadIdentityCard(form: FormData): Promise<ApiResponse<UploadData['common/upload/identity_card']>> {
    return this.upload('common/upload/identity_card', form);
  }

  bankcardUpload(image: Blob): Promise<ApiResponse<UploadData['common/upload/bank_card']>> {
    return this.upload('common/upload/bank_card', formOf('image', image));
  }

  requestFaceVerify(request: {
    a_time: string;
    z_time: string;
    MetaInfo: unknown;
  }): Promise<ApiResponse<{ turn_to_url: string }>> {
    const body = { ...request, MetaInfo: JSON.stringify(request.MetaInfo) };
    return firstValueFrom(this.post('?route=common/upload/face_verify', body).pipe(catchError(notSent)));
  }

  /** Reports its progress: as long as a large file moves on, it doesn't run into the time limit. */
  private async upload<Name extends keyof UploadData>(
    route: Name,
    form: FormData,
    onProgress?: (share: number) => void,
  ): Promise<ApiResponse<UploadData[Name]>> {
    const body = await lighterForm(form, route !== 'common/upload/file');
    const events = this.http.post<ApiResponse<UploadData[Name]>>(`${API_BASE_URL}?route=${route}`, body, {
      headers: requestHeaders(),
      observe: 'events',
      reportProgress: true,
    });
    return firstValueFrom(
      events.pipe(
        tap((event) => {
          if (event.type === HttpEventType.UploadProgress && event.total) {
            onProgress?.(Math.floor((event.loaded / event.total) * 100));
          }
        }),
        filter((event) => event.type === HttpEventType.Response),
        map((event) => event.body as ApiResponse<UploadData[Name]>),
        catchError(notSent),
      ),
    );
  }
}

function formOf(name: string, file: Blob): FormData {
  const form = new FormData();
  form.append(name, file);
  return form;
}

/** The same with lighter photos. The code for it comes when the first one leaves. */
async function lighterForm(form: FormData, isCard: boolean): Promise<FormData> {
  const lighter = new FormData();
  for (const [name, value] of form) {
    if (typeof value === 'string') lighter.append(name, value);
    else lighter.append(name, await lighterFile(value, isCard));
  }
  return lighter;
}

const lighterFile = (file: File, isCard: boolean): Promise<File> =>
  import('../utils/smaller-picture').then(({ lighterPicture }) => lighterPicture(file, isCard)).catch(() => file);

/** Lets an answer through only while the session that asked is still the present one. */
export function ofThisSession<Answer>(): MonoTypeOperatorFunction<Answer> {
  const token = storage.read('token');
  return filter(() => storage.read('token') === token);
}

/**
 * Upload callers only test `errcode`: a lost connection reaches them as one more refusal. It has no words, since
 * `ApiInterceptor` has told the reader.
 */
const notSent = (): Observable<ApiResponse<never>> => of({ errcode: 'network', msg: '', data: null });
