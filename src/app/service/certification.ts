import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { CertificationStatus } from '../../../contract/members/creator_auth';
import { whenStoredElsewhere } from '../utils/other-windows';
import { storage } from '../utils/storage';
import { EventService } from './event.service';
import { HttpService } from './http.service';

/** Reacts when another tab has changed something of it, or another view of a host application. */
export const whenCertifiedElsewhere = (react: () => void): void => whenStoredElsewhere('certification_changed', react);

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

  /** Something was sent: pages that show it ask again. */
  tellChanged(): void {
    this.events.setNoticeUpload({ code: '0', type: 'certification' });
    this.tellElsewhere();
  }

  /** Where none of our events get to. */
  tellElsewhere(): void {
    storage.write('certification_changed', String(Date.now()));
  }
}
