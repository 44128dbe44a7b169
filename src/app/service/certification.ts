import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { CertificationStatus } from '../../../contract/members/creator_auth';
import { EventService } from './event.service';
import { HttpService } from './http.service';

/** What the server has certified of the reader. All open pages hear of each answer, on `uploadCertification`. */
@Injectable({ providedIn: 'root' })
export class Certification {
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);

  /** Completes with nothing when there is no answer, or when somebody else has signed in meanwhile. */
  async ask(): Promise<CertificationStatus | undefined> {
    const token = this.http.getToken();
    const request = this.http.post('?route=members/creator_auth/certification_list', {});
    const answer = await firstValueFrom(request).catch(() => undefined);
    if (answer?.errcode !== '0' || !answer.data || token !== this.http.getToken()) return undefined;
    this.events.setUploadCertification({ code: '0', msg: 'success', type: 'login', data: answer.data });
    return answer.data;
  }
}
