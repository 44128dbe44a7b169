import { effect, inject, Injectable, untracked } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import type { CertificationStatus } from '../../../contract/members/creator_auth';
import { listening } from '../utils/listening';
import { whenStoredElsewhere } from '../utils/other-windows';
import { SingleRecord } from '../utils/single-record';
import { storage } from '../utils/storage';
import { noteDeed, upToDate } from '../utils/up-to-date';
import { EventService } from './event.service';
import { HttpService } from './http.service';
import { ifSignedIn } from './own-record';
import { whenUserChanges } from './user-changes';

/** Reacts when another tab has changed something of it, or another view of a host application. */
export const whenCertifiedElsewhere = (react: () => void): void => whenStoredElsewhere('certification_changed', react);

/** What the server has certified of the reader: one status for all pages. A guest has none. */
@Injectable({ providedIn: 'root' })
export class Certification {
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly request = ifSignedIn(() => this.http.post('?route=members/creator_auth/certification_list', {}));

  readonly status = new SingleRecord(() => this.request);

  constructor() {
    const listen = listening();
    effect(() => {
      const data = this.status.record();
      if (!data) return;
      untracked(() => this.events.setUploadCertification({ code: '0', msg: 'success', type: 'login', data }));
    });
    // The session empties it when its user leaves.
    listen(this.events.nextUploadCertification(), ({ data }) => {
      if (data) this.status.record.set(data);
      else this.status.forget();
    });
    listen(this.events.nextNoticeUpload(), ({ code, type }) => {
      if (code === '0' && type === 'certification') this.status.load();
    });
    whenCertifiedElsewhere(() => this.status.load());
  }

  /** Asks at once, and completes with nothing when there is no answer. */
  async ask(): Promise<CertificationStatus | undefined> {
    const answer = await lastValueFrom(this.request.pipe(upToDate())).catch(() => undefined);
    if (answer?.errcode !== '0' || !answer.data) return undefined;
    this.status.record.set(answer.data);
    return answer.data;
  }

  /** Something was sent: what was asked before doesn't know of it. */
  tellChanged(): void {
    noteDeed();
    this.events.setNoticeUpload({ code: '0', type: 'certification' });
    this.tellElsewhere();
  }

  /** Where none of our events get to. */
  tellElsewhere(): void {
    storage.write('certification_changed', String(Date.now()));
  }
}

/** For a page that shows it. Whoever signs in above it finds his own. */
export function shownCertification(): Certification['status'] {
  const { status } = inject(Certification);
  whenUserChanges(() => status.renew());
  return status;
}
