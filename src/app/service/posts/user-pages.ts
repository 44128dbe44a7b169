import { inject, Injectable } from '@angular/core';
import { CommonService, type QueryParams } from '../common.service';

/** Whoever can be opened. Only records of people and posts say whether it is an institution. */
export interface OpenedUser {
  uid: string;
  gid?: string;
  institution?: { id: string } | null;
}

const institutionGids = ['30', '31'];

/** The pages about a user that names, faces and badges lead to. */
@Injectable({ providedIn: 'root' })
export class UserPages {
  private readonly common = inject(CommonService);

  /** The home of a user, or that of the institution that the account speaks for. */
  gotoUserHome({ uid, gid = '', institution }: OpenedUser): void {
    if (!uid) return;
    if (institution?.id && institutionGids.includes(gid)) {
      this.open('tabs/ucenter/institution-home', { iid: institution.id, uid });
    } else {
      this.open(`tabs/ucenter/user-home/${uid}`);
    }
  }

  gotoUserlevel(uid: string): void {
    this.open('/userlevel', { other_uid: uid });
  }

  gotoAchievement(uid: string): void {
    this.open('achievement', { other_uid: uid });
  }

  /** What a qualification means. */
  gotoCmsDetailByCode(code: string): void {
    const name = this.common.getLangByPath('common.pageTitle.qualificationIntro');
    this.common.gotoDetail(`tabs/cms/detail-by-code/${code}`, null, { name });
  }

  private open(path: string, query: QueryParams | null = null): void {
    this.common.gotoDetail(path, query, { needlogin: false, fullscreen: true });
  }
}
